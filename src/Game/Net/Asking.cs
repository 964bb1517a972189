using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Requests that belong to their sender. Nothing reaches a sender that has gone meanwhile, with its scene or without.</summary>
public static class Asking
{
    extension(Component sender)
    {
        /// <param name="callback">Gets the reply, after the user's state took over what it tells.</param>
        /// <param name="onFailure">Runs once instead, when no reply can come any more.</param>
        public void Ask<TReply>(ToS_Base request, Action<TReply> callback, Action? onFailure = null) where TReply : ToC_Base =>
            Send(sender.Object, request, callback, onFailure);

        /// <summary>Asks for what a scene shows first, while the loading screen still covers it. When that fails, the player reads why and comes to the lobby.
        /// A play whose end got lost on the way here is told first, so that the reply knows of it.</summary>
        public void AskToOpen<TReply>(ToS_Base request, Action<TReply> callback) where TReply : ToC_Base
        {
            sender.StartRoutine(Open());

            IEnumerator<Wait> Open()
            {
                yield return Wait.Run(UnreportedPlay.Report());
                Send(sender.Object, request, callback, () => SceneManager.instance.LeaveUnopened("Episode"));
            }
        }
    }

    /// <summary>The same for senders without an object of their own, such as the way into a popup: the request belongs to the running scene.</summary>
    public static void AskInScene<TReply>(ToS_Base request, Action<TReply> callback, Action? onFailure = null) where TReply : ToC_Base =>
        Send(World.Current.Scenes.Root, request, callback, onFailure);

    static void Send<TReply>(SceneObject? owner, ToS_Base request, Action<TReply> callback, Action? onFailure) where TReply : ToC_Base =>
        NetworkManager.instance.sendPacket<TReply>(request, reply =>
        {
            if (owner is not { Destroyed: true })
                callback(reply);
        }, () =>
        {
            if (owner is not { Destroyed: true })
                onFailure?.Invoke();
        });
}
