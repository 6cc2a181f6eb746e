namespace Tamberlow.Net;

/// <summary>A message that breaks the protocol: malformed bytes, a missing key or a value of another type.</summary>
public sealed class WireException(string message) : Exception(message);
