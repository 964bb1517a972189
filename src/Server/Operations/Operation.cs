using System.Reflection;
using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>
/// An operation that the server answers: a static method with the operation's name that takes the player (before login
/// the <see cref="Visitor"/>) and the request, and gives the reply. Writing the method is all it takes to add one.
/// </summary>
sealed class Operation(MethodInfo method)
{
    static readonly Lazy<Dictionary<string, Operation>> all = new(FindAll);

    readonly MethodInvoker invoker = MethodInvoker.Create(method);

    public string Name => method.Name;

    public Type RequestType { get; } = method.GetParameters()[1].ParameterType;

    public Type ReplyType => method.ReturnType;

    public ToC_Base Run(object asker, ToS_Base request) => (ToC_Base)invoker.Invoke(null, asker, request)!;

    public static Operation? Find(string name) => all.Value.GetValueOrDefault(name);

    static Dictionary<string, Operation> FindAll()
    {
        var found = new Dictionary<string, Operation>();
        foreach (var type in typeof(Operation).Assembly.GetTypes())
            foreach (var method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly))
                if (method.GetParameters() is [var asker, var request]
                    && (asker.ParameterType == typeof(Player) || asker.ParameterType == typeof(Visitor))
                    && request.ParameterType.Name == "ToS_" + method.Name)
                    found.Add(method.Name, new Operation(method));
        return found;
    }
}
