namespace Hairpin.Engine;

/// <summary>A failure whose message is a whole sentence for a person: it names the thing and what to do. No stack trace is shown.</summary>
public class ReadableException(string sentence, Exception? cause = null) : Exception(sentence, cause);
