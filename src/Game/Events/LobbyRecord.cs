using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What the lobby's last reply told of an event.</summary>
public abstract class LobbyRecord
{
    /// <summary>Null while the event doesn't run.</summary>
    public abstract object? Running { get; }

    public abstract void Take(ToC_lounge reply);

    private protected sealed class Records : Dictionary<LobbyRecord, object?>;

    public static void Forget() => World.Current.DropState<Records>();
}

/// <param name="told">Its part of the reply.</param>
/// <param name="runs">False for a record that is only kept; without it, each one tells of a running event.</param>
public sealed class LobbyRecord<T>(Func<ToC_lounge, T?> told, Func<T, bool>? runs = null) : LobbyRecord where T : class
{
    public T? Now
    {
        get => (T?)World.Current.State<Records>().GetValueOrDefault(this);
        set => World.Current.State<Records>()[this] = value;
    }

    public override object? Running => Now is { } record && runs?.Invoke(record) != false ? record : null;

    public override void Take(ToC_lounge reply) => Now = told(reply);
}
