/*
 * Keeps a log of what happens to the demo scene's widgets as short pieces of text, which tests
 * compare with what they expect. On creation it subscribes to the colliders, check boxes, field
 * and list below its object, and Take hands the log over and empties it. Drag distances go into
 * Way instead, once ListenToDrags has been called for an object.
 */
using System.Numerics;

namespace Tamberlow.Engine.Tests.Controls;

/// <summary>Writes down what the player does to anything in the demo scene.</summary>
public class DemoScreen : Component
{
    public List<string> Events { get; } = [];

    protected override void OnCreated()
    {
        foreach (var collider in Object.GetAllBelow<BoxCollider>(includeInactive: true))
        {
            var listener = PointerListener.Of(collider.Object);
            listener.Clicked += target => Events.Add($"{target.Name} click");
            listener.Pressed += (target, down) => Events.Add($"{target.Name} {(down ? "down" : "up")}");
        }
        foreach (var box in Object.GetAllBelow<CheckBox>(includeInactive: true))
            box.Changed += isChecked => Events.Add($"{box.Object.Name} {(isChecked ? "checked" : "unchecked")}");
        var field = Object.GetBelow<InputField>(includeInactive: true)!;
        field.Submitted += text => Events.Add($"submitted {text}");
        var list = Object.GetBelow<ScrollView>(includeInactive: true)!;
        list.DragStarted += () => Events.Add("drag started");
        // The spring is looked at when the drag ends, so a list let go beyond its end writes
        // "spring on".
        list.DragFinished += () => Events.Add($"drag finished, spring {(list.Spring is { Enabled: true } ? "on" : "off")}");
        list.SpringFinished += () => Events.Add("spring finished");
    }

    public void ListenToDrags(SceneObject target) => PointerListener.Of(target).Dragged += (_, way) => Way += way;

    public Vector2 Way { get; private set; }

    public string Take()
    {
        var events = string.Join(", ", Events);
        Events.Clear();
        return events;
    }
}
