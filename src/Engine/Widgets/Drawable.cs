namespace Tamberlow.Engine;

/// <summary>Something with a place in the picture. What is nearer, and at equal depth the later one, is drawn on top.</summary>
public abstract class Drawable : Component
{
    /// <summary>Stores a value; only a change has this one drawn anew.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkChanged();
    }

    protected virtual void MarkChanged() { }
}
