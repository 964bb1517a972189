namespace Zuno.Engine;

/// <summary>Fills its object with one hidden preset for each effect, at the place where it stands by itself.</summary>
public sealed class EffectPresets : Component
{
    protected override void OnCreated()
    {
        foreach (var template in World.State<EffectLibrary>().Templates)
        {
            var preset = new SceneObject(template.Name) { Active = false, Position = template.Place };
            preset.Add(new EffectView { IsPreset = true, Effect = template.Name });
            preset.SetParent(Object);
        }
    }
}
