namespace Hairpin.Game;

/// <summary>How the service wants events to be batched.</summary>
/// <param name="WindowTime">So many seconds an event waits for others at most.</param>
/// <param name="QueueSize">So many are sent together.</param>
/// <param name="BaseAPI">The name of a <see cref="TamberEndpointType"/>.</param>
/// <param name="PlaytimeInterval">Every so many seconds the time played is sent.</param>
public sealed record TamberInitParams(int WindowTime, int QueueSize, string? BaseAPI, int PlaytimeInterval);

/// <summary>The service's answer; it holds more than the game uses.</summary>
public sealed record TamberInitParamsResponse(TamberInitParams? InitializationParameters);
