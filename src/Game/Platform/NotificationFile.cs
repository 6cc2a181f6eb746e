/*
 * Keeps the pending notifications as one binary block in the data folder. Nothing in it names or
 * delimits the fields, so the private Read must take them in the order and types in which Write
 * puts them. Write makes only version 2, while reading also copes with the older layouts.
 */
using System.Text;

namespace Tamberlow.Platform;

/// <summary>Notifications that wait from one start of the game to the next.</summary>
static class NotificationFile
{
    const string DefaultFilename = "notifications.bin", Group = "Tamberlow";
    const byte Version = 2;

    /// <summary>Notifications of version 1 belong to no group.</summary>
    const int NoGroup = -1;

    /// <summary>What cannot be read is gone; the game's server starts the important ones anew.</summary>
    public static List<PendingNotification> Read()
    {
        // One damaged entry loses the whole list: a block cut short throws EndOfStreamException,
        // an IOException, and ticks out of range an ArgumentException.
        try
        {
            return DataFolder.Read(DefaultFilename) is { } content ? Read(new BinaryReader(new MemoryStream(content), Encoding.UTF8)) : [];
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException or ArgumentException)
        {
            FirebaseManager.Instance.SendException($"{DefaultFilename}: {error.Message}");
            return [];
        }
    }

    public static void Write(List<PendingNotification> notifications)
    {
        using var content = new MemoryStream();
        using var file = new BinaryWriter(content, Encoding.UTF8);
        file.Write(Version);
        file.Write(notifications.Count);
        foreach (var waiting in notifications)
        {
            file.Write(true);
            file.Write(waiting.Id);
            foreach (var text in (string[])[waiting.Title, waiting.Body, "", Group, ""])
                file.Write(text);
            file.Write(false); // no number on the program's icon
            // Ticks carry no time zone and are read back as local time, so DeliveryTime must be
            // local here.
            file.Write(waiting.DeliveryTime.Ticks);
            file.Write(waiting.NotificationGroup);
        }
        try
        {
            DataFolder.Write(DefaultFilename, content.ToArray());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The notifications cannot be saved: {error.Message}");
        }
    }

    static List<PendingNotification> Read(BinaryReader file)
    {
        var version = file.ReadByte();
        List<PendingNotification> notifications = [];
        // A count of zero or below gives an empty list.
        for (var left = file.ReadInt32(); left > 0; left--)
        {
            var id = file.ReadBoolean() ? file.ReadInt32() : 0;
            var title = file.ReadString();
            var body = file.ReadString();
            // These texts are dropped, but must be read to reach the next field: two in version 0,
            // three since, as in Write's "", Group, "".
            for (var unused = version == 0 ? 2 : 3; unused > 0; unused--)
                file.ReadString();
            if (file.ReadBoolean())
                file.ReadInt32();
            var time = new DateTime(file.ReadInt64(), DateTimeKind.Local);
            // Only version 2 has a group number after the ticks; reading one from an older entry
            // would eat into the next.
            notifications.Add(new(version < Version ? NoGroup : file.ReadInt32(), id, title, body, time, true));
        }
        return notifications;
    }
}
