using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

public static class Asking
{
    extension(Component sender)
    {
        /// <summary>Sends a request. Its reply no longer reaches a sender that is gone by then.</summary>
        public void Ask<TReply>(ToS_Base request, Action<TReply> callback, Action? onFailure = null) where TReply : ToC_Base =>
            NetworkManager.instance.sendPacket<TReply>(request, reply =>
            {
                if (sender.Alive())
                    callback(reply);
            }, onFailure);
    }
}
