using System.Text.Json.Nodes;

namespace Zuno.Engine;

/// <summary>Lays what is written of an effect over what it inherits, so that each one stands complete.</summary>
sealed class EffectMerger(JsonObject written, JsonObject layerTemplates)
{
    readonly Dictionary<string, JsonObject> complete = [];

    public JsonObject Complete(string name)
    {
        if (complete.TryGetValue(name, out var known))
            return known;
        var own = written[name]?.AsObject() ?? throw new FormatException($"there is no effect '{name}'");
        var merged = (string?)own["like"] is { } like ? Copy(Complete(like)) : [];
        Lay(merged, own, inState: false);
        return complete[name] = merged;
    }

    /// <summary>The effect as it is while a state of it plays.</summary>
    public JsonObject InState(JsonObject effect, string state)
    {
        var merged = Copy(effect);
        merged.Remove("states");
        Lay(merged, effect["states"]![state]!.AsObject(), inState: false);
        return merged;
    }

    /// <param name="inState">Keeps null entries, which a state needs to take things away from the effect.</param>
    void Lay(JsonObject under, JsonObject over, bool inState)
    {
        foreach (var (field, value) in over)
        {
            switch (field)
            {
                case "like":
                    break;
                case "layers":
                    LayLayers(Child(under, field), value!.AsObject(), inState);
                    break;
                case "states":
                    foreach (var (state, own) in value!.AsObject())
                    {
                        if (own == null)
                            Child(under, field).Remove(state);
                        else
                            Lay(Child(Child(under, field), state), own.AsObject(), inState: true);
                    }
                    break;
                default:
                    Put(under, field, value, inState);
                    break;
            }
        }
    }

    void LayLayers(JsonObject under, JsonObject over, bool inState)
    {
        foreach (var (name, own) in over)
        {
            if (own == null)
            {
                Put(under, name, null, inState);
                continue;
            }
            var layer = under[name]?.AsObject();
            if (layer == null)
            {
                layer = [];
                var place = (string?)own["under"] is { } upper ? under.IndexOf(upper) : -1;
                if (place >= 0 && !inState)
                    under.Insert(place, name, layer);
                else
                    under[name] = layer;
            }
            if ((string?)own["like"] is { } like && !inState)
                Fill(layer, layerTemplates[like]?.AsObject() ?? throw new FormatException($"there is no layer '{like}' to copy"), inState);
            Fill(layer, own.AsObject(), inState);
        }
    }

    static void Fill(JsonObject layer, JsonObject fields, bool inState)
    {
        foreach (var (field, value) in fields)
        {
            if (inState || field is not ("like" or "under"))
                Put(layer, field, value, inState);
        }
    }

    static void Put(JsonObject to, string field, JsonNode? value, bool keepNull)
    {
        if (value != null || keepNull)
            to[field] = value?.DeepClone();
        else
            to.Remove(field);
    }

    static JsonObject Child(JsonObject parent, string name)
    {
        if (parent[name] is not JsonObject child)
            parent[name] = child = [];
        return child;
    }

    static JsonObject Copy(JsonObject from) => from.DeepClone().AsObject();
}
