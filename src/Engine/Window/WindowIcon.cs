using System.Buffers.Binary;
using SDL;
using static SDL.SDL3;

namespace Tamberlow.Engine;

/// <summary>The picture that stands for the game in the list of windows.</summary>
public static unsafe class WindowIcon
{
    /// <summary>The desktop takes the size that it needs. The Dock of macOS makes its own of the largest.</summary>
    /// <param name="file">an icon file that holds PNG pictures</param>
    public static void Show(ReadOnlySpan<byte> file)
    {
        const int Head = 6, Entry = 16, Length = 8, Place = 12;
        var largest = BinaryPrimitives.ReadUInt16LittleEndian(file[4..]) - 1;
        SDL_Surface* icon = null;
        for (var i = largest; i >= (OperatingSystem.IsMacOS() ? largest : 0); i--)
        {
            var entry = file[(Head + i * Entry)..];
            var data = file.Slice(BinaryPrimitives.ReadInt32LittleEndian(entry[Place..]), BinaryPrimitives.ReadInt32LittleEndian(entry[Length..]));
            fixed (byte* start = data)
            {
                var picture = SDL_LoadPNG_IO(SDL_IOFromConstMem((nint)start, (nuint)data.Length), closeio: true);
                if (icon is not null)
                {
                    SDL_AddSurfaceAlternateImage(picture, icon);
                    SDL_DestroySurface(icon);
                }
                icon = picture;
            }
        }
        SDL_SetWindowIcon(GameWindow.Handle, icon);
        SDL_DestroySurface(icon);
    }
}
