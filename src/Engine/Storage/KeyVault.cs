using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Tamberlow.Engine;

/// <summary>The key of the credential store: in the system's key store, else in a file that only its owner can read.</summary>
static partial class KeyVault
{
    const string FileName = "credentials.key", Service = "Tamberlow";
    const int KeySize = 32;

    public static byte[] Key => Find() ?? Create();

    static byte[]? Find()
    {
        if (DataFolder.Read(FileName) is { } stored)
            return Checked(OperatingSystem.IsWindows() ? Protection.Undo(stored) : stored);
        return Ask(FindCommand, null) is { } text ? Checked(FromText(text)) : null;
    }

    static byte[] Create()
    {
        var key = RandomNumberGenerator.GetBytes(KeySize);
        if (Ask(StoreCommand, Convert.ToBase64String(key)) is not null && Find() is { } kept && kept.AsSpan().SequenceEqual(key))
            return key;
        DataFolder.Write(FileName, OperatingSystem.IsWindows() ? Protection.Apply(key) : key, ownerOnly: true);
        return key;
    }

    /// <summary>The desktop's key ring answers through its own small program, which takes secrets on its input only.</summary>
    static readonly string[] FindCommand = ["lookup", "service", Service, "folder", "data"];
    static readonly string[] StoreCommand = ["store", "--label=" + Service, "service", Service, "folder", "data"];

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

    static byte[] FromText(string text)
    {
        var key = new byte[KeySize];
        return Convert.TryFromBase64String(text.Trim(), key, out var length) && length == KeySize ? key : [];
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
