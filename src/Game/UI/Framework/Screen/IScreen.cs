namespace Tamberlow.UI;

/// <summary>A screen of the main scene, on the top object of its template.</summary>
public interface IScreen
{
    /// <summary>The player comes to the screen, or asks for it once more while it is shown.</summary>
    void Open(ScType screen);
}
