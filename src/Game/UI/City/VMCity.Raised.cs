using System.Numerics;

namespace Tamberlow.UI;

// The moment in which a building is finished.
public sealed partial class VMCity
{
    const float EffectHeight = 56;
    const double SecondsForEach = 1.2;

    /// <summary>Light, dust and what the new level has brought, over the building that was raised.</summary>
    public SceneObject ASBuildingLvupEffect = null!;
    public HelperLabelWithIcon _gain = null!;

    /// <summary>Finished buildings that the player has not seen yet. They wait while a window covers the city, the hall goes before what it has brought.</summary>
    readonly List<int> _raised = [];

    double _nextCelebration;

    public void PlayBuildingEffect(SceneObject go)
    {
        var effect = ASBuildingLvupEffect;
        effect.SetActive(false);
        effect.Position = new Vector3(go.Position.X, go.Position.Y + EffectHeight, effect.Position.Z);
        effect.SetActive(true);
    }

    void CelebrateNext()
    {
        if (_raised.Count == 0 || Clock.Now < _nextCelebration || ShownPopups.AreWindowsOpen)
            return;
        var idx = _raised[0];
        _raised.RemoveAt(0);
        Celebrate(idx);
    }

    void Celebrate(int idx)
    {
        if (Tables.GetIdxToBuildingData(idx) is not { } row || _buildingBtns.Find(building => building.Object.Name == row.ObjName) is not { Object.ActiveInHierarchy: true } building)
            return;
        _nextCelebration = Clock.Now + SecondsForEach;
        PlayBuildingEffect(building.Object);
        var (icon, text) = BuildingGain.Of(idx);
        _gain.Setup(text, icon);
        building.Celebrate();
        AudioManager.Instance.PlayUISound(this, idx == (int)BuildingIdx.Cityhall ? "City_LevelUp" : "Build_Done");
    }
}
