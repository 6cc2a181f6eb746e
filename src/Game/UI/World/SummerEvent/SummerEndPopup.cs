namespace Tamberlow.UI;

/// <summary>The end of an evening on the summer isles: what each nation holds, and whose they are until next time.</summary>
public sealed class SummerEndPopup : BasePopup
{
    public Label[] _worth = [];
    public SceneObject[] _laurels = [];
    public Label _lbResult = null!;

    /// <summary>A minute later everybody is led home, perhaps before it was read.</summary>
    public override bool SurvivesScreens => true;

    /// <param name="worth">what the isles of the three nations count</param>
    public static void Show(int[] worth)
    {
        var popup = (SummerEndPopup)CreatePopup("Prefabs/Popup/SummerEndPopup.prefab");
        popup.SetData(worth);
        OpenPopupQueued(popup);
    }

    public void SetData(int[] worth)
    {
        var nation = User.Player.GetECountryTypeID();
        for (var i = 0; i < worth.Length; i++)
        {
            _worth[i].Text = $"{worth[i]}";
            _laurels[i].SetActive(worth[i] == worth.Max());
        }
        var isOwn = nation > 0 && worth[nation - 1] == worth.Max();
        _lbResult.Text =
            L10N.GetLang(!isOwn ? "UI_SUMMER_END_OTHER" : worth.Count(other => other == worth.Max()) > 1 ? "UI_SUMMER_END_TIE" : "UI_SUMMER_END_OWN");
    }

    protected override void OnCreated() => Object.FindBelow("Okbtn")!.OnClick(_ => ClosePopup(false));
}
