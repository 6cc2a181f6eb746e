/*
 * Writes one chat message and fits its ground, click box and layout area to the height of the
 * text. SetWidth changes just the ground and the wrap, so SetLabel must run after it to bring the
 * height and the click box into line.
 */
using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A line of the chat; a long message makes it higher.</summary>
public sealed class VChatLabel : Component
{
    const float Padding = 16;

    public Label _text = null!;
    public Label? _time;
    public Sprite _ground = null!;
    public BoxCollider boxCollider = null!;

    public VoUdChatMsg? ChatData { get; private set; }

    /// <param name="isOdd">Every second line has a ground.</param>
    public void SetLabel(VoUdChatMsg message, bool isOdd)
    {
        ChatData = message;
        _time?.Text = message.ChatTime.Length > 0 ? $"[{message.ChatTime}]" : "";
        var text = Tables.MakeMessage(message);
        _text.Text = _text.LineLimit == 1 ? text.Replace('\n', ' ') : text;
        var size = new Vector2(_ground.Object.Scale.X, _text.Height() + Padding);
        _ground.Object.Scale = new Vector3(size, 1);
        _ground.Object.SetActive(isOdd);
        boxCollider.Size = new Vector3(size, 1);
        boxCollider.Center = new Vector3(size.X / 2, -size.Y / 2, 0);
        Object.Get<LayoutArea>()!.Size = size;
    }

    public void SetWidth(float width)
    {
        // Taken before the ground changes: a ground of 300 with a wrap of 280 leaves 20, so a
        // width of 400 wraps at 380.
        var margin = _ground.Object.Scale.X - _text.Wrap;
        _ground.Object.Scale = _ground.Object.Scale with { X = width };
        _text.Wrap = width - margin;
    }
}
