namespace Tamberlow.UI;

/// <summary>Names who has felled the most in a battle of many.</summary>
public sealed class BestFighter : Component
{
    public Label _name = null!, _felled = null!;

    public void Show(MultiBattleResult.MultiBattleUserScore? best)
    {
        Object.SetActive(best is { score: > 0 });
        if (best is not null)
        {
            _name.Text = Label.Literal(best.playerName);
            _felled.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_RAID_BEST_FELLED"), CommonUtil.ConvNumToStr(best.score));
        }
    }
}
