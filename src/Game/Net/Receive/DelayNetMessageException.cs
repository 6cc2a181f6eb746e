namespace Tamberlow.Net;

/// <summary>A handler throws this before it changes anything, to get the reply again later.</summary>
public sealed class DelayNetMessageException : Exception;
