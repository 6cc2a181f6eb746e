namespace Tamberlow.UI;

/// <summary>A member who has come to the harbour, and what he paid to make his side stronger.</summary>
public sealed class HarborLobbyTroopUI : Component
{
    public Label lbName = null!, Level = null!, AtkBuff = null!, DefBuff = null!;
    public Sprite HeroIcon = null!, _ground = null!;

    public void Set(BattleUserData member)
    {
        var isOwn = member.OwnerPlayerID == UserDataManager.GetInstance().Player.GetOwnerPlayerID();
        _ground.SpriteName = isOwn ? "Panel_listRow_selected" : "Panel_listRow";
        (lbName.Text, Level.Text) = (Label.Literal(member.PlayerName), $"{member.PlayerLevel}");
        HeroIcon.SpriteName = GameDataManager.GetInstance().GetHeroData(member.HeroDataList.FirstOrDefault()?.HeroId ?? 0)?.GetImageName() ?? "";
        Show(AtkBuff, (int)member.AtkBuff);
        Show(DefBuff, (int)member.DefBuff);
    }

    static void Show(Label label, int percent)
    {
        label.Object.Parent!.SetActive(percent > 0);
        label.Text = $"+{percent}%";
    }
}
