using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Vorna.Engine;

/// <summary>The program's window. It receives input and presents at most 60 frames a second, whatever the display's refresh rate.</summary>
public sealed unsafe class Window : IDisposable
{
    private const SDL_WindowFlags Flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

    private const int MinWidth = 270, LeastHeight = 480;

    private static Window? _current;

    private SDL_Window* _window;
    private SDL_GLContextState* _gl;
    private GRGlInterface? _api;
    private SKSurface? _surface;
    private GRBackendRenderTarget? _target;
    private (int, int) _size;
    private double _due;
    private long _last = Stopwatch.GetTimestamp();
    private double _rest;
    private bool _isShown, _isPolling;

    private Window(string title, int width, int height, bool fits, bool triesOpenGl)
    {
        OpenDisplay();
        if (fits) Fit(ref width, ref height);
        if (!triesOpenGl || !OpenOnGpu(title, width, height)) OpenInSoftware(title, width, height);
        SDL_SetWindowMinimumSize(_window, Math.Min(width, MinWidth), Math.Min(height, LeastHeight));
        if (fits) ShowWholeFrame();
        FitSize();
        _current = this;
        SDL_AddEventWatch(&RunFrameWhileHeld, 0);
    }

    /// <param name="title">Shown in the title bar.</param>
    /// <param name="width">In pixels, as <paramref name="height"/>.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="fits">Makes it nearly as high as the screen.</param>
    /// <param name="usesOpenGl">Null uses OpenGL if there is a GPU. Without OpenGL, frames are drawn in software.</param>
    public static Window Open(string title, int width, int height, bool fits = false, bool? usesOpenGl = null) =>
        new(title, width, height, fits, usesOpenGl ?? MayHaveGpu());

    /// <summary>
    /// Runs a frame of so many seconds. Windows doesn't return from <see cref="PollEvents"/> while the player holds the title bar
    /// or an edge; the game goes on through this.
    /// </summary>
    public Action<float>? WhileHeld { get; set; }

    internal static bool IsOpen => _current != null;

    /// <summary>The display's scale factor relative to 96 dpi.</summary>
    internal static float Density => _current == null ? 1 : SDL_GetWindowDisplayScale(_current._window);

    /// <summary>The parent for system dialogs; null without a window.</summary>
    internal static SDL_Window* Handle => _current == null ? null : _current._window;

    /// <summary>The window as Windows knows it.</summary>
    internal static nint SystemHandle =>
        _current == null ? 0 : SDL_GetPointerProperty(SDL_GetWindowProperties(_current._window), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0);

    /// <summary>The largest number of pixels per unit that is possible on this display.</summary>
    public static float LargestScale()
    {
        OpenDisplay();
        var mode = SDL_GetDesktopDisplayMode(SDL_GetPrimaryDisplay());
        return mode == null ? 1 : mode->pixel_density * Math.Min(mode->w / Screen.DesignWidth, mode->h / Screen.DesignHeight);
    }

    public void SetIcon(Texture icon)
    {
        using var pixels = icon.Image!.PeekPixels();
        var surface = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, pixels.GetPixels(),
            pixels.RowBytes);
        SDL_SetWindowIcon(_window, surface);
        SDL_DestroySurface(surface);
    }

    private static void OpenDisplay()
    {
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) != 0) return;
        SDL_SetAppMetadata(Runner.Name, (string?)null, Runner.Name);   // or the desktop calls the window "dotnet"
        // Wayland needs this folder, and would complain on the console.
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") == null)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"u8);
        if (SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) return;
        Log.Warning("There is no screen here; using an offscreen window. " + SDL_GetError());
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new InvalidOperationException("No window can be opened: " + SDL_GetError());
    }

    private static void Fit(ref int width, ref int height)
    {
        const int frame = 48;   // the window's own frame and title
        var display = SDL_GetPrimaryDisplay();
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(display, &room) || room.w <= frame || room.h <= frame)
            return;
        float scale = Math.Min(room.w / (float)width, (room.h - frame) / (float)height);
        if (scale > 1) scale = Math.Max(1, scale * 0.92f);   // leave some of the desktop visible if there is room
        (width, height) = ((int)(width * scale), (int)(height * scale));
    }

    // The system places a window without its frame, whose size is known only once there is a window.
    private void ShowWholeFrame()
    {
        int top, left, bottom, right, width, height;
        SDL_Rect room;
        if (!SDL_GetWindowBordersSize(_window, &top, &left, &bottom, &right) || top == 0
            || !SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(_window), &room)) return;
        SDL_GetWindowSize(_window, &width, &height);
        int free = room.h - top - bottom - height;
        if (free < 0)
        {
            SDL_SetWindowSize(_window, width * (height + free) / height, height + free);
            free = 0;
        }
        SDL_SetWindowPosition(_window, (int)SDL_WINDOWPOS_CENTERED, room.y + free / 2 + top);
    }

    // Linux offers OpenGL without a GPU too, but that takes far more time and memory than our software renderer.
    private static bool MayHaveGpu() => !OperatingSystem.IsLinux() || File.Exists("/dev/nvidiactl") || File.Exists("/dev/dxg")
        || (Directory.Exists("/dev/dri") && Directory.GetFiles("/dev/dri", "renderD*").Length > 0);

    private void OpenInSoftware(string title, int width, int height)
    {
        // These drivers can present raw pixels. Without the hint, SDL would still send them through OpenGL.
        if (SDL_GetCurrentVideoDriver() is "x11" or "offscreen") SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        _window = SDL_CreateWindow(title, width, height, Flags);
        if (_window == null)
            throw new InvalidOperationException("No window can be opened: " + SDL_GetError());
    }

    private bool OpenOnGpu(string title, int width, int height)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);   // for clipping to paths
        _window = SDL_CreateWindow(title, width, height, Flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (_window != null) _gl = SDL_GL_CreateContext(_window);
        if (_gl != null)
        {
            SDL_GL_SetSwapInterval(1);
            // GLX returns a stub for any function name, which crashes the drawing library through SDL's look-up; EGL needs that look-up
            _api = GRGlInterface.Create() ?? GRGlInterface.CreateOpenGl(name => SDL_GL_GetProcAddress(name));
            Screen.GpuContext = _api != null ? GRContext.CreateGl(_api) : null;
        }
        if (Screen.GpuContext != null) return true;
        Log.Warning("There is no OpenGL here; drawing in software. " + SDL_GetError());
        CloseGpu();
        if (_window != null) SDL_DestroyWindow(_window);   // software drawing needs a window of another kind
        return false;
    }

    private void CloseGpu()
    {
        Screen.GpuContext?.Dispose();
        Screen.GpuContext = null;
        _api?.Dispose();
        if (_gl != null) SDL_GL_DestroyContext(_gl);
        _gl = null;
    }

    private static double Now => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    /// <summary>Processes pending window events and size changes.</summary>
    public void PollEvents()
    {
        SDL_Event e;
        _isPolling = true;
        while (SDL_PollEvent(&e)) HandleEvent(e);
        _isPolling = false;
        Loop.SetPaused((SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0);
        FitSize();
    }

    /// <summary>Waits until the next frame is due and outputs its duration. Returns false while the game is paused.</summary>
    public bool NextFrame(out float seconds)
    {
        seconds = Loop.FrameTime;
        double now = Now;
        if (now < _due - Loop.FrameTime / 4 && !Loop.IsPaused)   // a frame begins at the refresh nearest to its due time
        {
            SDL_DelayNS((ulong)((_due - Loop.FrameTime / 4 - now) * 1e9));
            now = Now;
        }
        PollEvents();
        if (Loop.IsPaused)
        {
            Loop.Idle();
            SDL_Delay(20);
            _last = Stopwatch.GetTimestamp();
            return false;
        }
        seconds = BeginFrame(now);
        return true;
    }

    /// <summary>Sets when the next frame is due, and returns the duration of this one.</summary>
    private float BeginFrame(double now)
    {
        _due = now - _due > Loop.FrameTime ? now + Loop.FrameTime : _due + Loop.FrameTime;

        long stamp = Stopwatch.GetTimestamp();
        double real = Stopwatch.GetElapsedTime(_last, stamp).TotalSeconds + _rest;
        _last = stamp;
        // Smooths jitter; the remainder carries over.
        float seconds = Math.Abs(real - Loop.FrameTime) < 0.003 ? Loop.FrameTime : (float)real;
        _rest = Math.Clamp(real - seconds, -0.003, 0.003);
        return _isShown ? seconds : Loop.FrameTime;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool RunFrameWhileHeld(nint data, SDL_Event* e)
    {
        bool isHeld = e->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && e->window.data1 == 1;
        if (!isHeld || _current is not { _isPolling: true, WhileHeld: { } run } window || Loop.IsPaused || Loop.IsEnding)
            return true;
        double now = Now;
        if (now < window._due - Loop.FrameTime / 4) return true;
        window.FitSize();
        run(window.BeginFrame(now));
        return true;
    }

    private void FitSize()
    {
        int w, h;
        SDL_GetWindowSizeInPixels(_window, &w, &h);
        if ((w, h) != _size && w > 0 && h > 0)
        {
            _size = (w, h);
            Screen.Resize(w, h);
            _surface?.Dispose();
            _target?.Dispose();
            if (Screen.GpuContext != null)
            {
                _target = new GRBackendRenderTarget(w, h, 0, 8, new GRGlFramebufferInfo(0, 0x8058 /* RGBA8 */));
                _surface = SKSurface.Create(Screen.GpuContext, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
            }
            else _surface = SKSurface.Create(new SKImageInfo(w, h, SKColorType.Bgra8888, SKAlphaType.Premul));
        }
    }

    private void HandleEvent(SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT: Loop.AskToQuit(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                Input.HasFocus = true;
                Notification.Clear();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: Input.HasFocus = false; break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP
                when KeyNames.From(e.button.Button) is { } button:
                Mouse.Set(button, e.button.down, At(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION: Input.Move(At(e.motion.x, e.motion.y)); break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL: Input.Scroll(e.wheel.y); break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT: Input.Type(e.text.GetText() ?? ""); break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING: Input.Compose(e.edit.GetText() ?? ""); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when Input.AreKeysCaptured && IsPaste(e.key):
                Input.Type(SDL_GetClipboardText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when KeyNames.From(e.key.key) is { } key: Input.KeyDown(key); break;
            case SDL_EventType.SDL_EVENT_KEY_UP when KeyNames.From(e.key.key) is { } key: Input.KeyUp(key); break;
        }
    }

    // Some systems report AltGr as Ctrl+Alt, and on some keyboards AltGr+V types a character.
    private static bool IsPaste(SDL_KeyboardEvent e) => e.key == SDL_Keycode.SDLK_V
        && (e.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0 && (e.mod & SDL_Keymod.SDL_KMOD_ALT) == 0;

    private System.Numerics.Vector2 At(float x, float y)
    {
        float density = SDL_GetWindowPixelDensity(_window);
        return Screen.FromWindow(x * density, y * density);
    }

    /// <summary>Draws and shows the collected frame.</summary>
    public void Present()
    {
        if (_surface == null) return;
        Paint(_surface);
        if (_isShown) return;
        _isShown = true;
        _last = Stopwatch.GetTimestamp();   // the time to prepare the first frame doesn't count as game time
    }

    /// <summary>Waits until the GPU has finished drawing; for benchmarks.</summary>
    public static void Finish() => Screen.GpuContext?.Flush(submit: true, synchronous: true);

    private void Paint(SKSurface surface)
    {
        Screen.Paint(surface);
        if (Screen.GpuContext != null)
        {
            Screen.GpuContext.Flush();
            SDL_GL_SwapWindow(_window);
            return;
        }
        var shown = SDL_GetWindowSurface(_window);
        if (shown == null) return;
        using var pixels = surface.PeekPixels();
        var format = SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888;
        var from = SDL_CreateSurfaceFrom(pixels.Width, pixels.Height, format, pixels.GetPixels(), pixels.RowBytes);
        SDL_BlitSurface(from, null, shown, null);
        SDL_DestroySurface(from);
        SDL_UpdateWindowSurface(_window);
    }

    /// <summary>Flashes the window's button until the window gets the focus.</summary>
    internal static void RequestAttention()
    {
        if (_current != null) SDL_FlashWindow(_current._window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
    }

    /// <summary>Opens the system's input method for a text field, or closes it.</summary>
    /// <param name="on">Whether a text field has the focus.</param>
    /// <param name="field">Its screen area, which the input method's own window avoids.</param>
    public static void SetTextInput(bool on, Rect field = default)
    {
        if (_current == null) return;
        if (!on)
        {
            SDL_StopTextInput(_current._window);
            return;
        }
        float unit = Screen.Scale / SDL_GetWindowPixelDensity(_current._window),
            left = Screen.Left / SDL_GetWindowPixelDensity(_current._window);
        var area = new SDL_Rect
        {
            x = (int)(left + field.X * unit),
            y = (int)((Screen.Height - field.Top) * unit),
            w = (int)(field.Width * unit),
            h = (int)(field.Height * unit)
        };
        SDL_SetTextInputArea(_current._window, &area, 0);
        SDL_StartTextInput(_current._window);
    }

    public void Dispose()
    {
        SDL_RemoveEventWatch(&RunFrameWhileHeld, 0);
        Notification.Clear();
        _surface?.Dispose();
        _target?.Dispose();
        CloseGpu();
        SDL_DestroyWindow(_window);
        _current = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }
}
