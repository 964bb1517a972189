using System.Diagnostics;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;
using Xna = Microsoft.Xna.Framework;

namespace Zuno.Engine;

/// <summary>Runs a world in a desktop window of any shape.</summary>
public sealed class WindowHost : IDisposable
{
    const int IconSize = 256;

    readonly World world;
    readonly WindowGame game;

    public WindowHost(World world, string title)
    {
        this.world = world;
        WindowInput.ShowComposing();
        FineWindows.Allow();
        game = new WindowGame(this);
        game.Window.Title = title;
        game.Window.AllowUserResizing = true;
        world.Services.SavePicture = SavePicture;
    }

    /// <summary>The bytes of a picture file that stands for the game in the task bar.</summary>
    public byte[]? Icon { get; init; }

    /// <summary>The bytes of a picture file that is repeated where the window is wider or higher than the game.</summary>
    public byte[]? Sides { get; init; }

    /// <summary>The calls to the graphics device that the last frame took.</summary>
    public int DrawCalls => game.Canvas?.DrawCalls ?? 0;

    /// <summary>Shows the window and plays until the player or the game ends it.</summary>
    public void Run() => game.Run();

    /// <summary>Saves the next picture as a PNG file.</summary>
    /// <param name="saved">Hears whether that succeeded; without it, a failure ends the game.</param>
    public void SavePicture(string file, Action<bool>? saved = null) => game.WantedPictures.Add((file, saved));

    public void Dispose()
    {
        game.Dispose();
        world.Services.Sound.Dispose();
    }

    /// <summary>The loop of the window library, with our own pace: one frame of the world for each picture, and none to catch up.</summary>
    sealed class WindowGame : Xna.Game
    {
        const double LongestStepSeconds = 0.1;
        const double EarlySeconds = 0.002;
        const double UnseenSeconds = 1 / 15.0; // between frames that nobody sees

        readonly WindowHost host;
        WindowInput? input;
        WindowSides? sides;
        double last;
        double due;

        public WindowGame(WindowHost host)
        {
            this.host = host;
            _ = new Xna.GraphicsDeviceManager(this)
            {
                GraphicsProfile = GraphicsProfile.HiDef,
                PreferredDepthStencilFormat = DepthFormat.None,
                SynchronizeWithVerticalRetrace = true,
            };
            IsFixedTimeStep = false;
            IsMouseVisible = true;
            InactiveSleepTime = TimeSpan.Zero;
        }

        public BatchCanvas? Canvas { get; private set; }

        public List<(string File, Action<bool>? Saved)> WantedPictures { get; } = [];

        /// <summary>Nothing is painted for a window that is hidden or minimized, save for a picture that is wanted.</summary>
        bool IsSeen => (Sdl.SDL_GetWindowFlags(Window.Handle) & Sdl.HiddenOrMinimized) == 0 || WantedPictures.Count > 0;

        /// <summary>The game's place in the window's pixels.</summary>
        Letterbox Box => new(GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);

        /// <summary>Its place in the points in which the system tells where the mouse is: on a fine display, one has several pixels.</summary>
        Letterbox BoxInPoints
        {
            get
            {
                Sdl.SDL_GetWindowSize(Window.Handle, out var width, out var height);
                return new(width, height);
            }
        }

        protected override void LoadContent()
        {
            StartPlace.Give(Window.Handle);
            if (host.Icon != null)
                ShowIcon(host.Icon);
            Canvas = new BatchCanvas(GraphicsDevice, canWait: true);
            if (host.Sides != null)
                sides = new WindowSides(GraphicsDevice, host.Sides);
            input = new WindowInput(host.world.Input, () => BoxInPoints);
            Activated += (_, _) => host.world.Input.SetWindowFocus(true);
            Deactivated += (_, _) => host.world.Input.SetWindowFocus(false);
        }

        void ShowIcon(byte[] file)
        {
            using var icon = SKBitmap.Decode(file, new SKImageInfo(IconSize, IconSize, SKColorType.Rgba8888, SKAlphaType.Unpremul));
            var surface = Sdl.SDL_CreateRGBSurfaceFrom(icon.GetPixels(), icon.Width, icon.Height, 32, icon.RowBytes, 0xFF, 0xFF00, 0xFF0000, 0xFF000000);
            Sdl.SDL_SetWindowIcon(Window.Handle, surface);
            Sdl.SDL_FreeSurface(surface);
        }

        protected override void Update(Xna.GameTime gameTime)
        {
            if (host.world.Quitting)
            {
                Exit();
                return;
            }
            var early = due - Now() - EarlySeconds;
            if (early <= 0 && IsSeen)
                return;
            SuppressDraw();
            if (early > 0)
                Sdl.SDL_WaitEventTimeout(IntPtr.Zero, (int)Math.Ceiling(early * 1000)); // the player's hand wakes it
            else
                Advance(paints: false);
        }

        protected override void Draw(Xna.GameTime gameTime) => Advance(paints: true);

        void Advance(bool paints)
        {
            var now = Now();
            var step = last == 0 ? 0 : Math.Min(LongestStepSeconds, now - last);
            var period = paints ? 1.0 / host.world.Time.FrameRate : UnseenSeconds;
            due = Math.Max(due + period, now);
            last = now;
            host.world.Services.Sound.IsHeard = paints;
            host.world.Frame((float)step);
            if (paints)
                Paint();
            host.world.EndFrame();
            input!.FollowFocus();
        }

        protected override void OnExiting(object sender, Xna.ExitingEventArgs args)
        {
            host.world.RequestQuit();
            base.OnExiting(sender, args);
        }

        protected override void Dispose(bool disposing)
        {
            input?.Dispose();
            Canvas?.Dispose();
            sides?.Dispose();
            base.Dispose(disposing);
        }

        void Paint()
        {
            TakeAllPixels();
            GraphicsDevice.Clear(Xna.Color.Black);
            sides?.Draw(Box);
            Canvas!.Begin(GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);
            host.world.Draw(Canvas);
            Canvas.End();
            foreach (var (file, saved) in WantedPictures)
                Save(file, saved);
            WantedPictures.Clear();
        }

        /// <summary>The window library takes its points for pixels whenever its size changes.</summary>
        void TakeAllPixels()
        {
            var picture = GraphicsDevice.PresentationParameters;
            Sdl.SDL_GL_GetDrawableSize(Window.Handle, out var width, out var height);
            (picture.BackBufferWidth, picture.BackBufferHeight) = (width, height);
        }

        void Save(string file, Action<bool>? saved)
        {
            try
            {
                PictureFiles.SaveBackBuffer(GraphicsDevice, Box, file);
                saved?.Invoke(true);
            }
            catch (Exception error) when (saved != null && error is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"The picture can't be saved: {error.Message}");
                saved!(false);
            }
        }

        static double Now() => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
    }
}
