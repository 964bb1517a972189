using Zuno.Engine;

namespace Zuno.Game.Tests;

static class Listener
{
    extension(HeadlessHost host)
    {
        /// <summary>Taps through everything that friends explain now. An item that they give is looked at and kept.</summary>
        public void Listen()
        {
            while (host.Shows(nameof(TutorType2)))
                host.Press("BTN_Speech");
            host.Step();
            if (GameManager.instance is not { stage: not null, dimmed.isDimmedMode: true }
                || host.Find<BottomUI>().btns.Find(static item => item.Object.Get<Lifted>() != null) is not { } item)
                return;
            host.Press(item.Object);
            host.Press(host.Find(nameof(BottomItemTipUI)).FindBelow("BTN_Close")!);
        }

        /// <summary>From the first stage to the lobby, for players who know the game.</summary>
        public void SkipFirstHour()
        {
            var skipping = host.World.Routines.Start(GuestTrial.LeaveFirstStage());
            host.Until(() => !skipping.Running);
        }
    }
}
