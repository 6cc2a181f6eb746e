namespace Tamberlow.UI;

/// <summary>The place of a building before it stands: common land, and cleared when only one level is missing.</summary>
public sealed class Plot : Component
{
    /// <summary>The building's object name.</summary>
    public string building = "";

    /// <summary>What the neighbours make of the place.</summary>
    public string common = "";

    public void Show(int playerLevel)
    {
        if (Tables.GetObjNameToBuildingData(building) is not { } row || Tables.GetBuilding(row.idx) is not { ProductLevel: var from })
            return;
        Object.SetActive(playerLevel < from);
        Object.Get<SeasonPicture>()!.Change(playerLevel == from - 1 ? "plot_Free" : common);
    }

    protected override void OnCreated()
    {
        Object.OnPress((go, isPressed) => SimpleDescPopup.Press(go, isPressed, Explain()));
        Object.OnClick(go => SimpleDescPopup.Tell(go, Explain()));
    }

    /// <summary>Says what will stand there, and when.</summary>
    string Explain() => Tables.GetObjNameToBuildingData(building) is { } row ? BuildingWork.Promise(row) : "";
}
