using System.Numerics;
using System.Runtime.InteropServices;

namespace Zuno.Engine;

/// <summary>Hands mouse, keyboard and composed text of the window to the game, in the order in which they happened.</summary>
sealed class WindowInput : IDisposable
{
    const byte LeftButton = 1;
    const ushort ControlOrCommand = 0xC0 | 0xC00;

    readonly InputService input;
    readonly Func<Letterbox> box;
    readonly Sdl.EventWatch watch;
    ITyped? typing;
    bool pressed;
    int fingers;

    public WindowInput(InputService input, Func<Letterbox> box)
    {
        this.input = input;
        this.box = box;
        watch = Take;
        Sdl.SDL_AddEventWatch(watch, IntPtr.Zero);
        Sdl.SDL_StopTextInput();
    }

    /// <summary>Lets the system show what is being composed, before the window library starts.</summary>
    public static void ShowComposing()
    {
        Sdl.SDL_SetHint("SDL_IME_SHOW_UI", "1");
        Sdl.SDL_SetHint("SDL_IME_INTERNAL_EDITING", "1");
    }

    /// <summary>Composes text only for a text field, and right below it.</summary>
    public void FollowFocus()
    {
        if (typing == input.Focus)
            return;
        typing = input.Focus;
        if (typing is not HitArea field)
        {
            Sdl.SDL_StopTextInput();
            return;
        }
        var area = field.Area;
        var corner = box().ToWindow(Vector2.Transform(new(area.X, area.Top), field.Object.ToWorld));
        var opposite = box().ToWindow(Vector2.Transform(new(area.Right, area.Y), field.Object.ToWorld));
        Sdl.SDL_SetTextInputRect(new((int)corner.X, (int)corner.Y, (int)(opposite.X - corner.X), (int)(opposite.Y - corner.Y)));
        Sdl.SDL_StartTextInput();
    }

    public void Dispose() => Sdl.SDL_DelEventWatch(watch, IntPtr.Zero);

    int Take(IntPtr userData, IntPtr happened)
    {
        var now = Marshal.PtrToStructure<Sdl.Event>(happened);
        switch (now.Type)
        {
            case Sdl.EventType.MouseMotion:
                input.Move(box().ToScreen(now.X, now.Y));
                break;
            case Sdl.EventType.MouseButtonDown when now.Button == LeftButton:
                pressed = true;
                // It comes before the first finger. Others may have been lifted elsewhere, and nobody told.
                fingers = 0;
                input.Press(box().ToScreen(now.X, now.Y));
                break;
            case Sdl.EventType.MouseButtonUp when now.Button == LeftButton && pressed:
                pressed = false;
                input.Release(box().ToScreen(now.X, now.Y));
                break;
            case Sdl.EventType.MouseWheel:
                input.Wheel(now.WheelY);
                break;
            // The first finger moves the pointer, too.
            case Sdl.EventType.FingerDown:
                input.SetTouches(++fingers);
                if (fingers > 1)
                    input.Tap(box().ToScreen(new Vector2(now.FingerX, now.FingerY)));
                break;
            case Sdl.EventType.FingerUp:
                input.SetTouches(fingers = Math.Max(0, fingers - 1));
                break;
            case Sdl.EventType.KeyDown when FindKey(now) is { } key:
                input.PressKey(key);
                break;
            case Sdl.EventType.KeyUp when FindKey(now) is { } key:
                input.ReleaseKey(key);
                break;
            case Sdl.EventType.TextInput:
                input.Type(Marshal.PtrToStringUTF8(happened + Sdl.TextOffset) ?? "");
                break;
        }
        return 1;
    }

    static Key? FindKey(in Sdl.Event now)
    {
        const int scancode = 1 << 30;
        if ((now.KeyModifiers & ControlOrCommand) != 0)
        {
            return now.KeySymbol switch
            {
                'c' => Key.Copy,
                'x' => Key.Cut,
                'v' => Key.Paste,
                _ => null,
            };
        }
        return now.KeySymbol switch
        {
            27 => Key.Escape,
            13 or 88 | scancode => Key.Enter,
            9 => Key.Tab,
            8 => Key.Backspace,
            127 => Key.Delete,
            ' ' => Key.Space,
            'w' => Key.W,
            'a' => Key.A,
            's' => Key.S,
            'd' => Key.D,
            69 | scancode => Key.Screenshot,
            74 | scancode => Key.Home,
            77 | scancode => Key.End,
            79 | scancode => Key.Right,
            80 | scancode => Key.Left,
            81 | scancode => Key.Down,
            82 | scancode => Key.Up,
            _ => null,
        };
    }
}
