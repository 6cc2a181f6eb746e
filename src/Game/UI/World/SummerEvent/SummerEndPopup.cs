namespace Tamberlow.UI;

/// <summary>The end of an evening on the summer isles: what each nation holds, and whose they are until next time.</summary>
public sealed class SummerEndPopup : BasePopup
{
    public Label[] _worth = [];
    public SceneObject[] _laurels = [];
    public Label _lbResult = null!;

    /// <param name="worth">what the isles of the three nations count</param>
    public static void Show(int[] worth)
    {
        var popup = (SummerEndPopup)CreatePopup("Prefabs/Popup/SummerEndPopup.prefab");
        popup.SetData(worth);
        popup.OpenPopup();
    }

    public void SetData(int[] worth)
    {
        var nation = UserDataManager.GetInstance().Player.GetECountryTypeID();
        for (var i = 0; i < worth.Length; i++)
        {
            _worth[i].Text = $"{worth[i]}";
            _laurels[i].SetActive(worth[i] == worth.Max());
        }
        _lbResult.Text = L10N.GetLang(nation > 0 && worth[nation - 1] == worth.Max() ? "UI_SUMMER_END_OWN" : "UI_SUMMER_END_OTHER");
    }

    protected override void OnCreated() => Object.FindBelow("Okbtn")!.OnClick(_ => ClosePopup(false));
}
