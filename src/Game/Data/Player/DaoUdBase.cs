namespace Tamberlow.Data;

/// <summary>One feature's part of what is known of the player. The root makes every store anew at a reset.</summary>
public abstract class DaoUdBase;
