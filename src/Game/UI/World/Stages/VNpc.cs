namespace Tamberlow.UI;

/// <summary>An army as a flag on a map: white when it is beaten, red while it stands.</summary>
public sealed class VNpc : Component
{
    public SceneObject _spFlgWhite = null!, _spFlgRed = null!;

    public VoUdBattleInfo? UserArmyInfo { get; set; }
    public VoGdBattleArmy? GameArmyInfo { get; set; }
    public VoGdBattleBoss? GameBattleBoss { get; set; }

    public void SetFlag()
    {
        if (UserArmyInfo is not { } record)
            return;
        _spFlgWhite.SetActive(record.IsClear == 1);
        _spFlgRed.SetActive(record.IsClear != 1);
    }

    protected override void OnCreated()
    {
        _spFlgWhite.SetActive(false);
        _spFlgRed.SetActive(false);
    }
}
