namespace Tamberlow.UI;

/// <summary>One side above the board: who it is, the soldiers that stand, and the troops that are left.</summary>
public sealed class BoardSide : Component
{
    public Label _name = null!, _soldiers = null!, _troopCount = null!, _troopTotal = null!;
    public Slider _hpBar = null!;

    /// <summary>A hero's or a beast's portrait, and a guild's emblem; one of them is shown.</summary>
    public Sprite _frame = null!, _icon = null!, _ground = null!;
    public Sprite _emblemFrame = null!, _emblem = null!, _emblemGround = null!;

    /// <summary>Its own side is blue for the player, whether it attacks or defends.</summary>
    public void Show(string name, bool isOwn, int troops)
    {
        _name.Text = name;
        TroopBar.SetMeter(_hpBar, isOwn);
        _troopCount.Text = $"{troops}";
        _troopTotal.Text = $"/ {troops}";
        _ground.Object.Parent!.SetActive(false);
        _emblemGround.Object.Parent!.SetActive(false);
    }

    /// <param name="frame">the number of a frame</param>
    public void ShowPortrait(int frame, string image)
    {
        _ground.Object.Parent!.SetActive(true);
        _frame.SpriteName = $"Frame_StageFrame_{frame:D2}";
        _ground.SpriteName = $"{_frame.SpriteName}_bg";
        _icon.SpriteName = image;
    }

    public void ShowEmblem(VoUdHarborBattleTeam team) =>
        GuildEmblem.Show(_emblemFrame, _emblem, _emblemGround, team._guildMark, team._guildMarkLevel, team._guildcountrytypeid);

    public void ShowSoldiers(int left, int total)
    {
        _soldiers.Text = CommonUtil.ConvNumToStr(left);
        _hpBar.Value = total > 0 ? (float)left / total : 0;
    }
}
