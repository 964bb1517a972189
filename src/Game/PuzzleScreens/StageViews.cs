using System.Reflection;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Hands each call of the rules to those parts of the scene that have an own method for it.</summary>
public class StageViews : DispatchProxy
{
    readonly List<IStagePart> parts = [];
    readonly Dictionary<MethodInfo, IStagePart[]> receivers = [];

    /// <summary>The view that the rules talk to. Until <see cref="SetUp"/> nobody listens.</summary>
    public static IStageView Create() => Create<IStageView, StageViews>();

    /// <summary>Takes in all parts on and below these objects, and lets them get to know the stage.</summary>
    public static void SetUp(Stage stage, IEnumerable<SceneObject> roots)
    {
        var views = (StageViews)stage.View;
        foreach (var root in roots)
            root.GetAllBelow(views.parts);
        views.receivers.Clear();
        foreach (var part in views.parts.ToArray())
            part.SetUp(stage);
    }

    /// <summary>Takes in a part that comes later, such as a lesson. It hears the stage until it is destroyed.</summary>
    public static void Join(Stage stage, IStagePart part)
    {
        var views = (StageViews)stage.View;
        views.parts.Add(part);
        views.receivers.Clear();
        part.SetUp(stage);
    }

    protected override object? Invoke(MethodInfo? method, object?[]? arguments)
    {
        var called = ReceiversOf(method!);
        object? answer = null;
        foreach (var part in called)
        {
            if (part is Component shown && !shown.Alive())
                continue;
            try
            {
                answer = Call(part);
            }
            catch (Exception error)
            {
                // What can't be shown must not stop the stage.
                Log.Exception(error);
            }
        }
        // What nobody hears goes on as in a stage that nobody looks at.
        return called.Length == 0 ? Call(NoView.Instance) : answer;

        object? Call(object receiver) => method!.Invoke(receiver, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    IStagePart[] ReceiversOf(MethodInfo method)
    {
        if (!receivers.TryGetValue(method, out var found))
            receivers[method] = found = [.. parts.Where(part => HasOwn(part, method))];
        return found;
    }

    static bool HasOwn(IStagePart part, MethodInfo method)
    {
        var map = part.GetType().GetInterfaceMap(method.DeclaringType!);
        return map.TargetMethods[Array.IndexOf(map.InterfaceMethods, method)].DeclaringType is { IsInterface: false };
    }
}
