namespace Tamberlow.UI;

/// <summary>Translates a battle screen and hides its result until there is one.</summary>
public sealed class VMBattlePlayBase : Component
{
    public Panel? _resultPanel { get; private set; }

    protected override void OnCreated()
    {
        L10N.SetLang(Object, keepTextIfNotFound: false);
        _resultPanel = Object.GetAllBelow<Panel>(includeInactive: true).Find(panel => panel.Object.Name == "ResultPopUp");
        _resultPanel?.Object.SetActive(false);
    }
}
