namespace Tamberlow.Server;

/// <summary>The folder of a world: one server at a time has it, and games read there where it listens.</summary>
static class ServerFolder
{
    /// <summary>Keeps other servers off until it is disposed; null when one has the folder already.</summary>
    public static IDisposable? Claim(string folder)
    {
        try
        {
            return new FileStream(Path.Combine(folder, "world.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            return null;
        }
    }

    public static void Announce(string folder, ServerAddresses addresses)
    {
        var unfinished = Path.Combine(folder, "addresses.new");
        File.WriteAllText(unfinished, Json.Write(addresses));
        File.Move(unfinished, Path.Combine(folder, LocalServer.AddressFile), overwrite: true);
    }

    public static void Withdraw(string folder) => File.Delete(Path.Combine(folder, LocalServer.AddressFile));
}
