namespace Tamberlow.Core;

public sealed partial class AudioManager
{
    public enum BGM_SOUND
    {
        LOGIN = 0, CITY = 1, LOCAL = 2, SHOP = 3, BATTLEMAP = 4, BATTLE_PVE_NORMAL = 5, BATTLE_PVE_Elite = 6, BATTLE_PVE_BOSS = 7,
        BATTLE_RAID = 8, BATTLE_PORTWAR = 9, COUNT = 10,
    }

    static BGM_SOUND currentBGMType = BGM_SOUND.COUNT;

    public static BGM_SOUND GetCurrentBGM() => currentBGMType;
    public static void PlayBGMSound(BGM_SOUND type) => currentBGMType = type;
}
