namespace Tamberlow.UI;

/// <summary>Plain objects of which one at a time is shown; a screen keeps it as a field.</summary>
public sealed class SwitchGroupSimple
{
    public List<SceneObject> elements = [];

    /// <summary>Hears of each selection through its method <see cref="eventFunction"/>.</summary>
    public SceneObject? eventReceiver;
    public string eventFunction = "";

    public SceneObject? Current { get; private set; }
    public IReadOnlyList<SceneObject> Elements => elements;

    public SceneObject Get(int index) => elements[index];

    public void AddElement(SwitchElement element) => elements.Add(element.Object);

    public void ForceOff() => elements.ForEach(element => element.SetActive(false));

    public void Select(int index) => Select(elements[index]);

    public void Select(string name) => Select(elements.First(element => element.Name == name));

    public void Select(SceneObject element)
    {
        if (element == Current && element.ActiveSelf)
            return;
        foreach (var other in Current is null ? elements : [Current])
            if (other != element)
                other.SetActive(false);
        Current = element;
        element.SetActive(true);
        if (eventFunction.Length > 0)
            eventReceiver?.Send(eventFunction, element);
    }
}
