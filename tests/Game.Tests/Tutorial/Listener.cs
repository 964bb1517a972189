using Zuno.Engine;

namespace Zuno.Game.Tests;

static class Listener
{
    extension(HeadlessHost host)
    {
        /// <summary>Taps through everything that friends explain now.</summary>
        public void Listen()
        {
            while (host.Shows(nameof(TutorType2)))
                host.Press("BTN_Speech");
        }
    }
}
