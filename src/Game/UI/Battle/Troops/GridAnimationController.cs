namespace Tamberlow.UI;

/// <summary>Marks a place of the field: who stands there acts, is aimed at, or is helped.</summary>
public sealed class GridAnimationController : Component
{
    public SceneObject _OnTarget = null!, _MyTurn = null!, _OnTargetFriendly = null!;

    public void SetMyTurn(bool flag) => _MyTurn.SetActive(flag);

    /// <summary>Who acts keeps that mark.</summary>
    public void SetOnTarget(bool flag) => _OnTarget.SetActive(flag && !_MyTurn.ActiveSelf);
    public void SetOnFriendlyTarget(bool flag) => _OnTargetFriendly.SetActive(flag && !_MyTurn.ActiveSelf);

    public void AllOff()
    {
        SetMyTurn(false);
        SetOnTarget(false);
        SetOnFriendlyTarget(false);
    }

    protected override void OnCreated() => AllOff();
}
