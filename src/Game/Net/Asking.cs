using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Requests that belong to who sends them. Nothing reaches a sender that has gone meanwhile, with its scene or without.</summary>
public static class Asking
{
    extension(Component sender)
    {
        /// <param name="callback">Gets the reply, after the user's state took over what it tells.</param>
        /// <param name="onFailure">Runs once instead, when no reply can come any more.</param>
        public void Ask<TReply>(ToS_Base request, Action<TReply> callback, Action? onFailure = null) where TReply : ToC_Base =>
            NetworkManager.instance.sendPacket<TReply>(request, reply =>
            {
                if (sender.Alive())
                    callback(reply);
            }, () =>
            {
                if (sender.Alive())
                    onFailure?.Invoke();
            });
    }
}
