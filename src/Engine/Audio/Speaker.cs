using Raylib_cs;

namespace Tamberlow.Engine;

/// <summary>The sound device. Without one everything goes on in silence.</summary>
static class Speaker
{
    static bool _isOpen, _wasTried;

    /// <summary>Whether there is a device; it is opened when first asked for.</summary>
    public static bool IsOpen
    {
        get
        {
            if (_wasTried)
                return _isOpen;
            _wasTried = true;
            Raylib.InitAudioDevice();
            _isOpen = Raylib.IsAudioDeviceReady();
            if (!_isOpen)
                Log.Warning("There is no sound device; the game is silent.");
            return _isOpen;
        }
    }

    public static void Close()
    {
        if (_isOpen)
            Raylib.CloseAudioDevice();
        (_isOpen, _wasTried) = (false, false);
    }
}
