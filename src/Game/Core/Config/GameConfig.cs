namespace Tamberlow.Core;

/// <summary>The player's settings on this computer. Every change is saved at once.</summary>
public sealed class GameConfig : Singleton<GameConfig>
{
    const string PasswdKey = "GC_passwd", PrevLoginKey = "GC_prevLogin", LanguageKey = "GC_langType";

    public GameConfig()
    {
        if (!Preferences.Has(LanguageKey))
            Preferences.Set(LanguageKey, Device.Language);
        ProtectCredential(PasswdKey);
        ProtectCredential(PrevLoginKey);
    }

    /// <summary>True until somebody has signed in on this computer.</summary>
    public bool InitialLogin { get => IsOn("GC_InitialLogin"); set => Turn("GC_InitialLogin", value); }

    /// <summary>The version for which the asset packs were last compared with the server.</summary>
    public string GameVersion { get => Preferences.GetText("GameVersion"); set => Preferences.Set("GameVersion", value); }

    /// <summary>The version whose news the player has seen.</summary>
    public string LastUpdatedVersion { get => Preferences.GetText("LastUpdatedVersion"); set => Preferences.Set("LastUpdatedVersion", value); }

    public string ID { get => Preferences.GetText("GC_id"); set => Preferences.Set("GC_id", value); }

    /// <summary>The credential of the last login.</summary>
    public string Passwd { get => CredentialStore.Get(PasswdKey); set => CredentialStore.Set(PasswdKey, value); }

    /// <summary>What the last login of this run returned; a new run starts without.</summary>
    public string PrevLogin
    {
        get;
        set
        {
            field = value;
            CredentialStore.Set(PrevLoginKey, value);
        }
    } = "";

    public bool Sound { get => IsOn("GC_sound"); set => Turn("GC_sound", value); }
    public float SoundVolume { get => Volume("GC_soundVolume"); set => SetVolume("GC_soundVolume", value); }
    public bool BGM { get => IsOn("GC_bgm"); set => Turn("GC_bgm", value); }
    public float BGMVolume { get => Volume("GC_bgmVolume"); set => SetVolume("GC_bgmVolume", value); }

    /// <summary>A number of <see cref="LanguageType"/>.</summary>
    public int LType
    {
        get => Preferences.GetInt(LanguageKey);
        set
        {
            Preferences.Set(LanguageKey, value);
            FirebaseManager.Instance.SetCustomData("GameLanguage", ((LanguageType)value).ToString());
        }
    }

    /// <summary>1 once the login screen has been seen.</summary>
    public int GamePlayed { get => Preferences.GetInt("GC_LoginType"); set => Preferences.Set("GC_LoginType", value); }

    public bool LangChange { get => IsOn("GC_LangChange", unset: false); set => Turn("GC_LangChange", value); }

    /// <summary>The player is owed the notice of a new feature.</summary>
    public bool IsBuildingUpgraded { get => IsOn("IsBuildingUpgraded", unset: false); set => Turn("IsBuildingUpgraded", value); }

    /// <summary>The level up to which a player has read what his city hall has opened; 0 for one who was never here.</summary>
    public static int GetToldLevel(double player) => Preferences.GetInt($"ToldLevel{player}");
    public static void SetToldLevel(double player, int level) => Preferences.Set($"ToldLevel{player}", level);

    /// <summary>Where the game area stands in a wider window: 0 left, 1 centred, 2 right.</summary>
    public static int ScreenAlignHorizontal { get => Alignment("ScreenAlignHorizontal"); set => Preferences.Set("ScreenAlignHorizontal", value); }

    /// <summary>Where the game area stands in a higher window: 0 top, 1 centred, 2 bottom.</summary>
    public static int ScreenAlignVertical { get => Alignment("ScreenAlignVertical"); set => Preferences.Set("ScreenAlignVertical", value); }

    public static bool PushNotificationAll { get => IsOn("PushNotificationAll"); set => Turn("PushNotificationAll", value); }
    public static bool PushEvent { get => IsOn("PushEvent"); set => Turn("PushEvent", value); }
    public static bool PushSystem { get => IsOn("PushSystem"); set => Turn("PushSystem", value); }

    /// <summary>Notifications of finished waiting times.</summary>
    public static bool PushSystem_Cooldown { get => IsOn("PushSystem_Cooldown"); set => Turn("PushSystem_Cooldown", value); }

    /// <summary>Notifications of finished tasks.</summary>
    public static bool PushSystem_Task { get => IsOn("PushSystem_Task"); set => Turn("PushSystem_Task", value); }

    public static bool CheckBetaPopup { get => IsOn("BETA_POPUP", unset: false); set => Turn("BETA_POPUP", value); }

    /// <summary>Moves a credential that lies open among the settings into the protected store.</summary>
    static void ProtectCredential(string key)
    {
        if (Preferences.GetText(key) is not { Length: > 0 } open)
            return;
        CredentialStore.Set(key, open);
        Preferences.Set(key, "");
    }

    static bool IsOn(string key, bool unset = true) => Preferences.Has(key) ? Preferences.GetInt(key) == 1 : unset;

    static void Turn(string key, bool on) => Preferences.Set(key, on ? 1 : 0);

    static int Alignment(string key) => Preferences.Has(key) ? Preferences.GetInt(key) : 1;

    static float Volume(string key) => Preferences.Has(key) ? Preferences.GetFloat(key) : 1;

    /// <summary>A page that only shows it writes nothing.</summary>
    static void SetVolume(string key, float value)
    {
        if (value != Volume(key))
            Preferences.Set(key, value);
    }
}
