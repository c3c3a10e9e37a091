using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Turns the window's events into fingers, keys and typed text.</summary>
sealed unsafe class WindowInput(World world, SDL_Window* window)
{
    /// <summary>In nanoseconds. Some window managers let a click through twice; no finger is that quick.</summary>
    const ulong Echo = 12_000_000;

    ulong released;
    bool isEcho, isTyping;

    /// <summary>From now on another game hears them.</summary>
    public void Follow(World next)
    {
        world = next;
        world.Input.LetGo();
    }

    public void Handle(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            // Touches also arrive as mouse events of their own kind; only the touches count.
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when IsLeft(happened.button):
                isEcho = happened.button.timestamp - released < Echo;
                if (!isEcho) world.Input.Press(Input.Mouse, Pixels(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when IsLeft(happened.button):
                released = happened.button.timestamp;
                if (!isEcho) world.Input.Release(Input.Mouse, Pixels(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when happened.motion.which != SDL_TOUCH_MOUSEID:
                world.Input.Move(Input.Mouse, Pixels(happened.motion.x, happened.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                world.Input.Turn(new Vector2(happened.wheel.x, happened.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                world.Input.Press(Id(happened.tfinger), Place(happened.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                world.Input.Move(Id(happened.tfinger), Place(happened.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                world.Input.Release(Id(happened.tfinger), Place(happened.tfinger), happened.Type == SDL_EventType.SDL_EVENT_FINGER_CANCELED);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                world.Input.Type(Marshal.PtrToStringUTF8((nint)happened.text.text) ?? "");
                break;
            // Held down, other keys go on: the cursor and sliders need that. Back is one step.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when ToKey(happened.key.key) is { } key && !(key == Key.Back && happened.key.repeat):
                world.Input.Press(key);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP when ToKey(happened.key.key) is { } left:
                world.Input.Release(left);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_RIGHT:
                world.Input.Press(Key.SecondButton);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.Button == SDLButton.SDL_BUTTON_RIGHT:
                world.Input.Release(Key.SecondButton);
                break;
        }
    }

    /// <summary>Text events come only while a text field wants them.</summary>
    public void FollowTextFocus()
    {
        if (world.Input.WantsText == isTyping) return;
        isTyping = world.Input.WantsText;
        if (isTyping) SDL_StartTextInput(window);
        else SDL_StopTextInput(window);
    }

    static bool IsLeft(in SDL_MouseButtonEvent button) => button.Button == SDLButton.SDL_BUTTON_LEFT && button.which != SDL_TOUCH_MOUSEID;

    Vector2 Pixels(float x, float y) => new Vector2(x, y) * (SDL_GetWindowPixelDensity(window) * world.Screen.Fineness);

    static int Id(in SDL_TouchFingerEvent touch) => (int)((ulong)touch.fingerID % int.MaxValue) + 1;
    Vector2 Place(in SDL_TouchFingerEvent touch) => new(touch.x * world.Screen.Width, touch.y * world.Screen.Height);

    static Key? ToKey(SDL_Keycode code) => code switch
    {
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Back,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_PAGEUP => Key.PageUp,
        SDL_Keycode.SDLK_PAGEDOWN => Key.PageDown,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        >= SDL_Keycode.SDLK_0 and <= SDL_Keycode.SDLK_9 => Key.D0 + (int)(code - SDL_Keycode.SDLK_0),
        SDL_Keycode.SDLK_P => Key.P,
        SDL_Keycode.SDLK_W => Key.W,
        SDL_Keycode.SDLK_A => Key.A,
        SDL_Keycode.SDLK_S => Key.S,
        SDL_Keycode.SDLK_D => Key.D,
        SDL_Keycode.SDLK_Q => Key.Q,
        SDL_Keycode.SDLK_R => Key.R,
        SDL_Keycode.SDLK_F => Key.F,
        >= SDL_Keycode.SDLK_F1 and <= SDL_Keycode.SDLK_F4 => Key.F1 + (int)(code - SDL_Keycode.SDLK_F1),
        _ => null,
    };
}
