namespace Tamberlow.Net;

/// <summary>How the server's program has ended.</summary>
public enum ServerEnd { Done, ContentMissing, FolderTaken, CannotSave, WorldIsNewer, Broken }
