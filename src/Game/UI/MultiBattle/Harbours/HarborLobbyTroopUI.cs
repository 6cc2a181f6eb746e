/*
 * Fills one row of the member list, either from a member's battle data or from plain values; only
 * the first way also picks the row's ground, by whether the member is the player himself.
 */
namespace Tamberlow.UI;

/// <summary>A member who has come to the harbour, and what he paid to make his side stronger.</summary>
public sealed class HarborLobbyTroopUI : Component
{
    public Label lbName = null!, Level = null!, AtkBuff = null!, DefBuff = null!;
    public Sprite HeroIcon = null!, _ground = null!;

    public void Set(BattleUserData member)
    {
        var isOwn = member.OwnerPlayerID == User.Player.GetOwnerPlayerID();
        // Where this lookup yields no hero, the icon gets an empty sprite name.
        var hero = Tables.GetHeroData(member.HeroDataList.FirstOrDefault()?.HeroId ?? 0);
        Set(Label.Literal(member.PlayerName), member.PlayerLevel, hero?.GetImageName() ?? "", (int)member.AtkBuff, (int)member.DefBuff);
        _ground.SpriteName = isOwn ? "Panel_listRow_selected" : "Panel_listRow";
    }

    public void Set(string name, int level, string heroSprite, int atk, int def)
    {
        lbName.Text = name;
        Level.Text = $"{level}";
        HeroIcon.SpriteName = heroSprite;
        Show(AtkBuff, atk);
        Show(DefBuff, def);
    }

    /// <summary>
    /// Switches the label's parent, so whatever shares it disappears too when the bonus is 0.
    /// </summary>
    static void Show(Label label, int percent)
    {
        label.Object.Parent!.SetActive(percent > 0);
        label.Text = $"+{percent}%";
    }
}
