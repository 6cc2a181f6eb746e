using System.Globalization;

namespace Tamberlow.UI;

/// <summary>The name plate of a unit in a battle of many: whose it is, and what that player's buffs are worth.</summary>
public abstract class UnitPlate : Component
{
    double _defBuff, _attBuff;
    List<Label> _lbs = [];

    public double OwnerPlayerID { get; set; }

    public double DefBuff => _defBuff;
    public double AttBuff => _attBuff;

    public void SetNickName(string nickname) => Write("UserName", Label.Literal(nickname));

    public void SetDefBuff(double dbuff)
    {
        _defBuff = dbuff;
        Write("DBuff", dbuff.ToString(CultureInfo.InvariantCulture));
    }

    public void SetAttBuff(double abuff)
    {
        _attBuff = abuff;
        Write("ABuff", abuff.ToString(CultureInfo.InvariantCulture));
    }

    protected override void OnCreated()
    {
        _lbs = Object.GetAllBelow<Label>(includeInactive: true);
        SetAttBuff(_attBuff);
        SetDefBuff(_defBuff);
    }

    void Write(string label, string text) => _lbs.Find(candidate => candidate.Object.Name == label)?.Text = text;
}

/// <summary>For the attackers.</summary>
public sealed class VAUnit : UnitPlate;

/// <summary>For the defenders, who may be a computer's army.</summary>
public sealed class VDUnit : UnitPlate
{
    public BattleUserData? BattleUserData { get; set; }
    public VoGdBattleNPC? BattleNpcData { get; set; }
}

/// <summary>Names a unit's army or its player.</summary>
public sealed class VBattleNpcBuff : Component
{
    public BattleUserData? NpcBattleMultiUserData { get; set; }
    public VoGdBattleNPC? BossNpcList { get; set; }

    public void SetName() =>
        Object.FindBelow("UserName")?.Get<Label>()?.Text = NpcBattleMultiUserData is { } player
        ? Label.Literal(player.PlayerName) : L10N.GetLang(BossNpcList?.Name);

    protected override void OnCreated() => Object.FindBelow("unitBuff")?.SetActive(false);
}
