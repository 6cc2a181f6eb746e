/*
 * Lends out looks and icons by moving scene objects between parents: what hangs under a hidden
 * holder is free, and what has been moved away is in use. OnCreated keeps the first pool as the
 * instance and calls Initialize, which builds the holders and fills them before anything can be
 * asked for. An empty holder leads to a new object, so the stock grows with demand. EffectsManager
 * borrows and returns by effect name; the managers themselves are kept in a list and handed out in
 * order.
 */
using System.Numerics;

namespace Tamberlow.UI;

/// <summary>
/// Keeps ready what battles show again and again: the looks of status effects, their icons, and what holds them on a
/// troop. It lives as long as the game.
/// </summary>
public sealed partial class EffectsPool : Component
{
    /// <summary>A look that can be asked for by its name.</summary>
    public abstract class Graphic
    {
        /// <summary>
        /// Made in advance; GetEffect makes more when these are all in use.
        /// </summary>
        public int initialPoolSize = 5;

        /// <summary>Where on a troop it stands.</summary>
        public Vector3 EffectPosition;
        public Template EffectPrefab = null!;

        /// <summary>
        /// The name to ask by, and also the name of the holder.
        /// </summary>
        internal abstract string Key { get; }
        /// <summary>
        /// Hidden parent of the free looks, set by Initialize.
        /// </summary>
        internal SceneObject Holder { get; set; } = null!;
    }

    /// <summary>The look and the sounds of a status effect.</summary>
    public sealed class AddEffect : Graphic
    {
        /// <summary>
        /// Its name is the key for the look, and its number is the id by which the sounds are
        /// found.
        /// </summary>
        public NPCAddEffect AddEffectID;

        /// <summary>For the moment when the effect comes, and for those when it works.</summary>
        public string? OnApplySound, OnEffectSound;

        internal override string Key => AddEffectID.ToString();
    }

    public sealed class OtherEffect : Graphic
    {
        public string EffectName = "";

        internal override string Key => EffectName;
    }

    public Template EffectIcon = null!;
    public int initialEffectIconPoolSize = 20;
    public AddEffect[] AddEffectDefine = [];
    public OtherEffect[] OtherEffectDefine = [];

    static EffectsPool? _instance;

    readonly Dictionary<string, Graphic> _nameToEffectInfo = [];
    /// <summary>
    /// The second one takes looks and icons that have been handed out, until the caller gives them
    /// a parent.
    /// </summary>
    SceneObject _effectIconHolder = null!, _effectTempHolder = null!;
    bool _initialzied;

    /// <summary>
    /// A destroyed pool reads as null, so callers must allow for none.
    /// </summary>
    public static EffectsPool? Instance => _instance.OrNull();

    public void Initialize()
    {
        // A second call would build all holders and stock again.
        if (_initialzied)
            return;
        _initialzied = true;
        var root = Hidden("EffectCategoryRoot", Object);
        _effectTempHolder = Hidden("EffectTempHolder", Object);
        foreach (var graphic in AddEffectDefine.Concat<Graphic>(OtherEffectDefine))
        {
            // When two definitions share a key the later one answers to it, and OtherEffectDefine
            // comes after AddEffectDefine.
            _nameToEffectInfo[graphic.Key] = graphic;
            graphic.Holder = Hidden(graphic.Key, root);
            for (var i = 0; i < graphic.initialPoolSize; i++)
                Make(graphic, graphic.Holder);
        }
        _effectIconHolder = Hidden("EffectIconHolder", root);
        for (var i = 0; i < initialEffectIconPoolSize; i++)
            EffectIcon.Instantiate(_effectIconHolder);
        CreateManagers(FirstManagers);
    }

    /// <summary>A look for the caller to put where it belongs; none for an unknown name.</summary>
    public SceneObject? GetEffect(string effectName)
    {
        if (!_nameToEffectInfo.TryGetValue(effectName, out var graphic))
            return null;
        if (graphic.Holder.Children.Count == 0)
            return Make(graphic, _effectTempHolder);
        var effect = graphic.Holder.Children[0];
        // Leaving the holder is what marks it as in use; otherwise the next call would hand out
        // the same one.
        effect.SetParent(_effectTempHolder);
        return effect;
    }

    /// <summary>
    /// Must get the name that the look was borrowed under, since that picks the holder. With an
    /// unknown name the look stays where it is.
    /// </summary>
    public void ReleaseEffect(string effectName, SceneObject effect)
    {
        if (_nameToEffectInfo.TryGetValue(effectName, out var graphic))
            effect.SetParent(graphic.Holder);
    }

    /// <summary>
    /// The caller must give the icon a parent before asking for another: a newly made one still
    /// hangs in the holder and would be handed out again.
    /// </summary>
    public EffectIcon GetEffectIcon()
    {
        if (_effectIconHolder.Children.Count == 0)
            return EffectIcon.Instantiate<EffectIcon>(_effectIconHolder);
        var icon = _effectIconHolder.Children[0];
        icon.SetParent(_effectTempHolder);
        return icon.Get<EffectIcon>()!;
    }

    public void ReleaseEffectIcon(EffectIcon effectIcon)
    {
        // It comes back switched off, so whoever borrows it next has to activate it.
        effectIcon.Object.SetActive(false);
        effectIcon.Object.SetParent(_effectIconHolder);
    }

    /// <summary>
    /// Null when no definition has this id, or when it names no sound.
    /// </summary>
    public string? GetOnApplySound(int id) => Find(id)?.OnApplySound;
    public string? GetOnEffectSound(int id) => Find(id)?.OnEffectSound;

    protected override void OnCreated()
    {
        // A further pool, such as one in a scene that is loaded again, removes itself and leaves
        // the first with its stock.
        if (Instance is not null)
        {
            Object.Destroy();
            return;
        }
        _instance = this;
        Object.SetParent(null);
        Object.SurvivesScenes = true;
        Initialize();
    }

    protected override void OnDestroyed()
    {
        // The end of a surplus pool must not clear the one that was kept.
        if (_instance == this)
            _instance = null;
    }

    AddEffect? Find(int id) => Array.Find(AddEffectDefine, effect => (int)effect.AddEffectID == id);

    static SceneObject Make(Graphic graphic, SceneObject parent)
    {
        var effect = graphic.EffectPrefab.Instantiate(parent);
        // The place is set only here, when the look is made, and not each time it is lent.
        effect.Position = graphic.EffectPosition;
        return effect;
    }

    static SceneObject Hidden(string name, SceneObject parent)
    {
        var holder = new SceneObject(name);
        // Switched off before it joins the parent, so that it is never active there.
        holder.SetActive(false);
        holder.SetParent(parent);
        return holder;
    }
}
