/*
 * Makes sure that the npm packages with the fonts are installed under the root and tells Sources
 * where they lie. It runs npm only when the installed state is older than the lock file, and turns
 * failures into an IOException with advice.
 */
using System.Diagnostics;
using Tamberlow.Art;

namespace Tamberlow.Packer;

/// <summary>The fonts and outlines come as npm packages.</summary>
public static class Packages
{
    public static void Restore(string root)
    {
        // Set before the early return, since Sources needs the folder even when nothing is
        // fetched.
        Sources.Folder = Path.Combine(root, "node_modules");
        // npm writes this file into node_modules when it installs, so its time tells when that
        // last happened.
        var installed = new FileInfo(Path.Combine(Sources.Folder, ".package-lock.json"));
        if (installed.Exists && installed.LastWriteTimeUtc >= File.GetLastWriteTimeUtc(Path.Combine(root, "package-lock.json")))
            return;
        Terminal.Tell("Fetching fonts …");
        // On Windows npm is a script, which needs cmd to run it.
        var npm = OperatingSystem.IsWindows() ? new ProcessStartInfo("cmd", ["/c", "npm ci --silent"]) : new ProcessStartInfo("npm", ["ci", "--silent"]);
        npm.WorkingDirectory = root;
        try
        {
            using var process = Process.Start(npm)!;
            process.WaitForExit();
            if (process.ExitCode != 0)
                throw new IOException("The fonts could not be fetched: \"npm ci\" failed. It needs Node.js with npm, and a network");
        }
        catch (System.ComponentModel.Win32Exception)
        {
            throw new IOException("The fonts come through npm, which is missing: install Node.js with npm and start again");
        }
    }
}
