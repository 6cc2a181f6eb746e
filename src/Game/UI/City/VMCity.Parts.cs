using System.Numerics;

namespace Tamberlow.UI;

// What the city's template sets.
public sealed partial class VMCity
{
    /// <summary>The sign of a farm or mine slot, with the time until it is ripe.</summary>
    public sealed class ResourceBtn
    {
        public Sprite _spImage = null!;
        public Label _lbTime = null!;

        /// <summary>What stands beside the sign while the slot is worked.</summary>
        public SceneObject? _site;

        public void SetActive(bool active)
        {
            _spImage.Object.Parent!.SetActive(active); // it hears the pointer
            _site?.SetActive(false);
            _lbTime.Text = "";
        }

        public void SetSign(string sprite)
        {
            _spImage.SpriteName = sprite;
            _spImage.MakeNativeSize();
        }
    }

    /// <summary>A decoration that moves against the map.</summary>
    public sealed class PerspectiveData
    {
        public WorldSprite sprite = null!;

        /// <summary>How far it has moved when the map is scrolled to its edge.</summary>
        public Vector2 OffsetAtEdge;

        public Vector3 OriginalPos { get; set; }
    }

    /// <summary>Walkers of one kind: where they begin, and what they look like.</summary>
    public sealed class NPCData
    {
        public float createDelayMin, createDelayMax;
        public NPCPathNode[] starts = [];
        public Template[] prefabs = [];
        public float scale = 1, speed = 40;
    }
}
