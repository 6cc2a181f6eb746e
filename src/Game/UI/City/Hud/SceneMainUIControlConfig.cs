namespace Tamberlow.UI;

/// <summary>The parts of the heads-up display that come and go with the screen.</summary>
public enum VisibleUI
{
    UICommon = 0, UIRightTop = 1, UILeft = 2, UILeftBot = 3, UIChat = 4, UIRightBot = 5, UIRightBot_AreaNav = 6, UIRightBot_StageNav = 7,
}

public enum VisibleControl
{
    Show = 0, Hide = 1,
}

/// <summary>Which screen shows which navigation bar.</summary>
public sealed class SceneMainUIControlConfig : SingletonScriptableObject<SceneMainUIControlConfig>
{
    public SceneEntry[] Configs = [];

    public sealed class SceneEntry
    {
        public ScType Scene;
        public VisibilityEntry[] Controls = [];
    }

    public sealed class VisibilityEntry
    {
        public VisibleUI target;
        public VisibleControl control;
    }
}
