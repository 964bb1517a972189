using System.Reflection;

namespace Zuno.Engine;

/// <summary>A method that a layout names, with the argument that it may give: <c>click="Clicked_Tab(2)"</c>.</summary>
sealed class Handler(Component target, MethodInfo method, object?[] arguments) : ICopied
{
    public void Run() => method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);

    public object Copy(Copier copier) => new Handler((Component)copier.Map(target)!, method, arguments);

    /// <summary>The delegate of the wanted type that calls what the text names on the target.</summary>
    public static Delegate Bind(Component target, string text, Type type, LayoutValues values)
    {
        var open = text.IndexOf('(');
        var name = open < 0 ? text : text[..open];
        var method = NamedMethods.Find(target.GetType(), name)
            ?? throw new FormatException($"{target.GetType().Name} has no method '{name}'");
        if (open >= 0)
        {
            var argument = values.Convert(text[(open + 1)..^1], method.GetParameters().Single().ParameterType);
            return Delegate.CreateDelegate(type, new Handler(target, method, [argument]), nameof(Run));
        }
        return Delegate.CreateDelegate(type, target, method, throwOnBindFailure: false)
            ?? throw new FormatException($"'{name}' of {target.GetType().Name} takes other arguments");
    }
}
