using Tamberlow.Core;

namespace Tamberlow.Shot;

/// <summary>The scene of a sample. Popups that it opens hang below.</summary>
public sealed class SampleScene : VMControllerBase;
