namespace Zuno.Engine;

/// <summary>Stands in a layout for a class that isn't written yet. What is set on it waits for that class, like the fields and clicks below it.</summary>
public sealed class Draft : Component;
