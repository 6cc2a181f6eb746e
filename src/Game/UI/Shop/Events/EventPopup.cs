using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A frame as large as the event's page in it.</summary>
public sealed class EventPopup : BasePopup
{
    const float BG_MARGIN = 80;

    public Sprite background = null!;
    public SceneObject btnX = null!, eventContentHolder = null!;

    /// <summary>How far the middle of the cross stands within the corner.</summary>
    public float CrossInset = 24;

    public void SetContent(EventPopupContentBase content)
    {
        var size = content.Object.Get<LayoutArea>()!.Size + new Vector2(BG_MARGIN);
        background.Object.Scale = new Vector3(size, 1);
        btnX.MoveTo(size.X / 2 - CrossInset, size.Y / 2 - CrossInset);
        content.Object.SetParent(eventContentHolder);
        content.Object.Position = default;
    }

    protected override void OnCreated() => btnX.OnClick(_ => VMControllerBase.GetInstance()?.ForceCloseUpto<EventPopup>());
}

/// <summary>The page of an event.</summary>
public class EventPopupContentBase : Component
{
    public int eventId;

    public virtual void SetEvent(VoUdEventBanner? eventBanner) => eventId = eventBanner?.eventId ?? eventId;
}
