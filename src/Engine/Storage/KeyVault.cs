using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Tamberlow.Engine;

/// <summary>The key of the credential store: in the system's key store, else in a file that only its owner can read.</summary>
static partial class KeyVault
{
    const string Service = "Tamberlow", InRing = "key ring ";
    const int KeySize = 32;

    /// <summary>Holds the key, or tells its name in the key ring.</summary>
    static readonly TwinFile File = new("credentials.key", ownerOnly: true);

    /// <summary>The keys that may be the right one. The key ring is asked last, for it may ask its owner.</summary>
    public static IEnumerable<byte[]> Find()
    {
        var contents = File.Contents.ToList();
        foreach (var content in contents.Where(content => NameOf(content) is null))
            if (Checked(OperatingSystem.IsWindows() ? Protection.Undo(content) : content) is { } own)
                yield return own;
        foreach (var name in contents.Select(NameOf).Append(FirstName).OfType<string>().Distinct())
            if (Ask(["lookup", .. Place(name)], null) is { } text && FromText(text) is { } key)
                yield return key;
    }

    /// <summary>Makes a key under a name of its own, so that no other one is lost.</summary>
    public static byte[] Create()
    {
        var key = RandomNumberGenerator.GetBytes(KeySize);
        var name = Guid.NewGuid().ToString("N");
        var isInRing = Ask(["store", "--label=" + Service, .. Place(name)], Convert.ToBase64String(key)) is not null
            && Ask(["lookup", .. Place(name)], null) is { } kept && FromText(kept) is { } found && found.AsSpan().SequenceEqual(key);
        File.Write(isInRing ? Encoding.ASCII.GetBytes(InRing + name) : OperatingSystem.IsWindows() ? Protection.Apply(key) : key);
        return key;
    }

    /// <summary>What all keys were called before each had a name.</summary>
    const string FirstName = "data";

    static string[] Place(string name) => ["service", Service, "folder", name];

    static string? NameOf(byte[] content) =>
        Encoding.ASCII.GetString(content) is var text && text.StartsWith(InRing, StringComparison.Ordinal) ? text[InRing.Length..] : null;

    /// <summary>The desktop's key ring answers through its own small program, which takes secrets on its input only.</summary>
    static string? Ask(string[] command, string? input)
    {
        if (!OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS") is null)
            return null;
        try
        {
            using var program = Process.Start(new ProcessStartInfo("secret-tool", command)
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            })!;
            program.StandardInput.Write(input);
            program.StandardInput.Close();
            var answer = program.StandardOutput.ReadToEndAsync();
            if (program.WaitForExit(TimeSpan.FromSeconds(20)))
                return program.ExitCode == 0 ? answer.Result : null;
            program.Kill();
        }
        catch (Exception error) when (error is Win32Exception or IOException)
        {
        }
        return null;
    }

    static byte[]? FromText(string text)
    {
        var key = new byte[KeySize];
        return Convert.TryFromBase64String(text.Trim(), key, out var length) && length == KeySize ? key : null;
    }

    static byte[]? Checked(byte[]? key) => key is { Length: KeySize } ? key : null;

    /// <summary>Windows ties data to the user's account.</summary>
    static partial class Protection
    {
        const int NoDialog = 1;

        public static byte[] Apply(byte[] plain) =>
            Run(plain, protect: true) ?? throw new CryptographicException("Windows does not protect the stored login.");

        public static byte[]? Undo(byte[] stored) => Run(stored, protect: false);

        static unsafe byte[]? Run(byte[] input, bool protect)
        {
            fixed (byte* start = input)
            {
                var source = new Blob { Length = input.Length, Start = (nint)start };
                var done = protect
                    ? CryptProtectData(ref source, null, 0, 0, 0, NoDialog, out var result)
                    : CryptUnprotectData(ref source, 0, 0, 0, 0, NoDialog, out result);
                if (!done)
                    return null;
                var output = new byte[result.Length];
                Marshal.Copy(result.Start, output, 0, output.Length);
                Marshal.FreeHGlobal(result.Start);
                return output;
            }
        }

        struct Blob
        {
            public int Length;
            public nint Start;
        }

        [LibraryImport("crypt32.dll", SetLastError = true, StringMarshalling = StringMarshalling.Utf16)]
        [DefaultDllImportSearchPaths(DllImportSearchPath.System32)]
        [return: MarshalAs(UnmanagedType.Bool)]
        private static partial bool CryptProtectData(ref Blob input, string? label, nint entropy, nint reserved, nint prompt, int flags, out Blob output);

        [LibraryImport("crypt32.dll", SetLastError = true)]
        [DefaultDllImportSearchPaths(DllImportSearchPath.System32)]
        [return: MarshalAs(UnmanagedType.Bool)]
        private static partial bool CryptUnprotectData(ref Blob input, nint label, nint entropy, nint reserved, nint prompt, int flags, out Blob output);
    }
}
