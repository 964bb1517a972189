using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Lifts parts of the start popup above everything while a lesson points at them, and puts them back.</summary>
sealed class LiftedParts(PopupGameStart popup)
{
    readonly Dictionary<string, (SceneObject Part, SceneObject Parent)> lifted = [];

    public void Highlight(string name, bool isHighlight)
    {
        if (!lifted.TryGetValue(name, out var known))
        {
            if (Find(name) is not { Parent: { } parent } part)
                return;
            lifted[name] = known = (part, parent);
        }
        var target = isHighlight ? PopupManager.instance.frontPanel : known.Parent;
        known.Part.SetParent(target, keepPlace: true);
        GOHelper.setLayerRecursive(known.Part, target.Layer);
        known.Part.Find("Highlight")?.Active = isHighlight;
        if (!isHighlight)
            lifted.Remove(name);
    }

    SceneObject? Find(string name) => name switch
    {
        "ENT_MISSION" => popup.mission.Object,
        "ENT_CHAR" => popup.team.FrontObject,
        _ => popup.getBoosterBtnObj(name),
    };
}
