namespace Hairpin.Game;

// Stand-ins for types that the hub names. Delete a line when the real type arrives.

public sealed class TelemetryMapPayload;
