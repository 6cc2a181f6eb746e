namespace Tamberlow.Engine;

/// <summary>A table that designers write as XML; its public fields are read like a template's.</summary>
public abstract class ConfigurationObject;
