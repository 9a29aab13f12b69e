using System.Diagnostics;
using System.Numerics;
using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>
/// The program's window. It shows the 1920 × 1080 of the <see cref="Screen"/> as large as it can, evenly scaled and centred;
/// what is left over stays dark. Its settings are those of <see cref="Display"/>.
/// </summary>
public static class Window
{
    /// <summary>Of the desktop's width and height, for a new window. Its frame and the task bar need room too.</summary>
    private const float MaxDesktopShare = 0.85f;

    private const int MaxIconSize = 128;

    /// <summary>
    /// With vertical sync, a frame takes at least this share of a refresh, since some drivers ignore the sync. A longer wait could miss
    /// the next refresh.
    /// </summary>
    private const double MinRefreshShare = 0.88;

    /// <summary>Seconds. The desktop may take long to answer.</summary>
    private const double MonitorCheckInterval = 1;

    /// <summary>Reference pixels that the pointer may move in a slow frame that holds a whole click.</summary>
    private const float MaxClickMovement = 30;

    /// <summary>Seconds. In a shorter frame the pointer does not get from a click to something else.</summary>
    private const double SlowFrameTime = 0.05;

    private static readonly Key[] Keys = Enum.GetValues<Key>();
    private static readonly Color Dark = Color.Hex("14112B");
    private static readonly Vector2 MinSize = new(1280, 720);

    private static RenderTarget? _hidden;
    private static Vector2 _knownSize;
    private static long _lastFrame;
    private static long _lastPointer;
    private static bool _isFullScreen;

    /// <summary>At the last monitor check.</summary>
    private static bool _wasFullScreen;

    private static Rect _coveredMonitor;
    private static long _lastMonitorCheck;

    /// <summary>Of the monitor, in hertz; 0 or 1 if it is unknown.</summary>
    private static int _refreshRate;

    /// <summary>The least size where the monitor has room for it.</summary>
    private static Vector2 _minSize;

    private static Vector2 _currentMinSize;

    public static bool IsOpen => GraphicsCard.IsReady;

    /// <summary>The player asked to close it.</summary>
    public static bool WantsToClose => IsOpen && Raylib.WindowShouldClose();

    public static DeviceInput Input { get; } = new();

    /// <summary>Its inner size in pixels of the screen.</summary>
    public static Vector2 PixelSize => _hidden is { } target
        ? new(target.Texture.Width, target.Texture.Height)
        : new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());

    /// <summary>The clipboard's text; empty if it holds something else.</summary>
    public static string Clipboard
    {
        get => IsOpen ? Raylib.GetClipboardText_() ?? "" : field;
        set
        {
            field = value;
            if (IsOpen)
                Raylib.SetClipboardText(value);
        }
    } = "";

    /// <param name="isHidden">The window is invisible; what it draws can still be captured.</param>
    public static void Open(string title, bool isHidden = false)
    {
        MainThread.Claim();
        WindowRequirements.Check();
        NativeHeap.ReturnLargeBlocks();
        RaylibLog.Listen();
        // Without "always run" the whole game would stand still while it is minimised, and lose its connections.
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow | ConfigFlags.AlwaysRunWindow;
        if (Display.VerticalSync)
            flags |= ConfigFlags.VSyncHint;
        if (isHidden)
            flags |= ConfigFlags.HiddenWindow;
        Raylib.SetConfigFlags(flags);
        var (width, height) = Display.Resolution;
        Raylib.InitWindow(width, height, title);
        Raylib.SetExitKey(KeyboardKey.Null);
        GraphicsCard.Open();
        ProblemReports.Capture = Capture;
        Display.GraphicsVersion = Gl.Version;
        if (isHidden)
        {
            _hidden = new("Window", width, height);
            return;
        }
        // Raylib has scaled the pointer for the new window's size, and would keep that scale at any other size.
        Raylib.SetMouseScale(1, 1);
        _isFullScreen = false;
        _currentMinSize = default;
        FitOnDesktop();
        Apply();
        Display.Changed.Add(Apply);
        AudioOutput.Open();
    }

    /// <summary>Shows a picture for the window in its title, in the task bar and wherever else the desktop lists it.</summary>
    public static void SetIcon(Picture picture)
    {
        var icon = picture.Clone();
        icon.Premultiply();
        while (icon.Width > MaxIconSize)
            icon = icon.Halve();
        icon.Unpremultiply();
        icon.UseAsImage(Raylib.SetWindowIcon);
    }

    public static void Close()
    {
        if (!IsOpen)
            return;
        Display.Changed.Remove(Apply);
        AudioOutput.Close();
        _hidden = null;
        GraphicsCard.Close();
        ProblemReports.Capture = () => null;
        Raylib.CloseWindow();
    }

    /// <summary>Runs frames until the game has quit. Closing the window asks it to.</summary>
    public static void Run()
    {
        while (!Application.HasQuit)
        {
            Poll();
            if (WantsToClose)
                Application.Quit();
            Frame.Run();
            Present();
        }
    }

    /// <summary>Reads the events since the last call.</summary>
    public static void Poll()
    {
        LeftButton.BeforePoll();
        Raylib.PollInputEvents();
        var hadFocus = Input.HasFocus;
        Input.HasFocus = Raylib.IsWindowFocused();
        LeftButton.AfterPoll(hasLostFocus: hadFocus && !Input.HasFocus);
        ReadKeys();
        Application.IsPaused = Raylib.IsWindowMinimized();
        // A minimised window may have no size, and then no place for a pointer.
        if (!Application.IsPaused)
            ReadPointer();
        if (_hidden is not null)
            return;
        ScreenSleep.Allow(Display.MaySleep || Application.IsPaused);
        if (Application.IsPaused)
            return;
        FollowMonitor();
        if (!Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode) && DesktopSize != _knownSize)
            ReadState();
    }

    /// <summary>Draws a list over the dark ground.</summary>
    public static void Draw(DrawList list)
    {
        if (_hidden is not null)
        {
            _hidden.Draw(list, Dark, PictureArea);
            // Otherwise the driver would gather frame after frame in memory.
            Gl.Flush();
            return;
        }
        GraphicsCard.Clear(new(0, 0, PixelSize.X, PixelSize.Y), Dark);
        GraphicsCard.Draw(list, PictureArea);
    }

    /// <summary>Presents what was drawn, and waits for the frame's end.</summary>
    public static void Present()
    {
        if (_hidden is not null)
            return;
        Raylib.SwapScreenBuffer();
        var rest = MinFrameTime - Stopwatch.GetElapsedTime(_lastFrame).TotalSeconds;
        if (rest > 0)
            Raylib.WaitTime(rest);
        _lastFrame = Stopwatch.GetTimestamp();
    }

    /// <summary>What the window shows: after drawing, before it is presented.</summary>
    public static unsafe Picture Capture()
    {
        if (_hidden is not null)
            return _hidden.Texture.GetPicture();
        var width = (int)PixelSize.X;
        var height = (int)PixelSize.Y;
        var pixels = Rlgl.ReadScreenPixels(width, height);
        var picture = Picture.FromTop(pixels, width, height);
        Raylib.MemFree(pixels);
        return picture;
    }

    /// <summary>The part of the window that the game fills, in pixels from its lower left.</summary>
    internal static Rect PictureArea
    {
        get
        {
            var scale = Math.Min(PixelSize.X / Screen.Width, PixelSize.Y / Screen.Height);
            // Rounded up, or a window of almost the same shape would keep a dark column. The tolerance is for the scale's own rounding.
            var width = MathF.Ceiling(Screen.Width * scale - 0.01f);
            var height = MathF.Ceiling(Screen.Height * scale - 0.01f);
            return new(MathF.Floor((PixelSize.X - width) / 2), MathF.Floor((PixelSize.Y - height) / 2), width, height);
        }
    }

    /// <summary>Seconds.</summary>
    private static double MinFrameTime
    {
        get
        {
            var isSynced = Display.VerticalSync && !Application.IsPaused;
            var rate = isSynced && _refreshRate > 1 ? _refreshRate : Display.FrameCap;
            return rate > 0 ? (isSynced ? MinRefreshShare : 1) / rate : 0;
        }
    }

    /// <summary>Its inner size as the desktop counts it: in pixels, but on macOS in points.</summary>
    private static Vector2 DesktopSize =>
        OperatingSystem.IsMacOS() ? new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()) : PixelSize;

    /// <summary>Shrinks a new window whose title bar would lie outside: on a small screen, or a desktop with a large scale.</summary>
    private static void FitOnDesktop()
    {
        var monitor = GetMonitorArea();
        // Raylib has enlarged the window by the desktop's scale, and the desktop may have cut it since.
        var (width, height) = Display.Resolution;
        var wanted = new Vector2(width, height) * (OperatingSystem.IsMacOS() ? Vector2.One : Raylib.GetWindowScaleDPI());
        var size = Fit(wanted, monitor);
        _minSize = Vector2.Min(MinSize, size);
        SetMinSize(_minSize);
        Display.Resolution = ((int)size.X, (int)size.Y);
        // Some desktops have maximised a window that leaves them little room.
        Raylib.RestoreWindow();
        if (size != wanted)
            Centre(size, monitor);
    }

    /// <summary>Gives the window a size, in the middle of the monitor.</summary>
    private static void Centre(Vector2 size, Rect monitor)
    {
        // Some desktops move a window that was too large only once it is smaller.
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        var place = monitor.Min + (monitor.Size - size) / 2;
        Raylib.SetWindowPosition((int)place.X, (int)place.Y);
    }

    /// <summary>Shrinks a window's size, if need be, until it leaves room on the monitor.</summary>
    private static Vector2 Fit(Vector2 size, Rect monitor)
    {
        var room = monitor.Size * MaxDesktopShare;
        return size * Math.Min(1, Math.Min(room.X / size.X, room.Y / size.Y));
    }

    private static void SetMinSize(Vector2 size)
    {
        if (size == _currentMinSize)
            return;
        _currentMinSize = size;
        Raylib.SetWindowMinSize((int)size.X, (int)size.Y);
    }

    private static void Apply()
    {
        if (Display.VerticalSync)
            Raylib.SetWindowState(ConfigFlags.VSyncHint);
        else
            Raylib.ClearWindowState(ConfigFlags.VSyncHint);
        if (Display.FullScreen != _isFullScreen)
            ToggleFullScreen();
        var (width, height) = Display.Resolution;
        if (!Display.FullScreen && DesktopSize != new Vector2(width, height))
            Raylib.SetWindowSize(width, height);
        _knownSize = DesktopSize;
    }

    private static void ToggleFullScreen()
    {
        _isFullScreen = Display.FullScreen;
        // The desktop needs a moment to put the window back where it was.
        if (!_isFullScreen)
            _lastMonitorCheck = Stopwatch.GetTimestamp();
        var isBorderless = Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);
        if (isBorderless || (!DesktopFullScreen.TrySet(_isFullScreen) && _isFullScreen))
            ToggleBorderless();
    }

    /// <summary>The full screen where the desktop has none of its own: a window without a frame that covers the monitor.</summary>
    private static void ToggleBorderless()
    {
        Raylib.ToggleBorderlessWindowed();
        // Raylib puts it above all other windows, also above the one that the player turns to.
        Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
        _coveredMonitor = GetMonitorArea();
    }

    /// <summary>Fits the window and its frame rate to a change of the monitor's settings, or to another monitor.</summary>
    private static void FollowMonitor()
    {
        if (Stopwatch.GetElapsedTime(_lastMonitorCheck).TotalSeconds < MonitorCheckInterval)
            return;
        _lastMonitorCheck = Stopwatch.GetTimestamp();
        var monitor = GetMonitorArea();
        // Raylib would crash on a monitor that has just gone.
        _refreshRate = monitor.Width > 0 ? Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor()) : 0;
        // On a monitor below the least size, a full screen would be cut off. It has none, since some desktops look at that size only in the
        // moment in which the resolution changes.
        SetMinSize(_isFullScreen ? Vector2.One : Fit(_minSize, monitor));
        BringBack(monitor);
        if (monitor == _coveredMonitor || !Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode))
            return;
        _coveredMonitor = monitor;
        Raylib.SetWindowPosition((int)monitor.X, (int)monitor.Y);
        Raylib.SetWindowSize((int)monitor.Width, (int)monitor.Height);
    }

    /// <summary>
    /// Centres a window that the end of its full screen has put back outside, since that monitor has gone. At any other time, the desktop
    /// may have put it there on purpose.
    /// </summary>
    private static void BringBack(Rect monitor)
    {
        if (monitor.IsEmpty)
            return;
        var place = Raylib.GetWindowPosition();
        var isOutside = new Rect(place.X, place.Y, DesktopSize.X, DesktopSize.Y).Intersect(monitor).IsEmpty;
        if (_wasFullScreen && !_isFullScreen && isOutside)
            Centre(Fit(DesktopSize, monitor), monitor);
        _wasFullScreen = _isFullScreen;
    }

    private static Rect GetMonitorArea()
    {
        var monitor = Raylib.GetCurrentMonitor();
        var place = Raylib.GetMonitorPosition(monitor);
        return new(place.X, place.Y, Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
    }

    /// <summary>
    /// Takes over a new size, and a full screen that was switched by the desktop's own key. A size counts once the desktop has given it;
    /// until then the wanted one stays.
    /// </summary>
    private static void ReadState()
    {
        var isFullScreen = DesktopFullScreen.IsSet ?? _isFullScreen;
        // The size comes first, or the window would be given its former one again.
        if (!isFullScreen && DesktopSize != _knownSize)
            Display.Resolution = ((int)DesktopSize.X, (int)DesktopSize.Y);
        _knownSize = DesktopSize;
        _isFullScreen = isFullScreen;
        Display.FullScreen = isFullScreen;
    }

    private static void ReadPointer()
    {
        var share = Raylib.GetMousePosition() / DesktopSize;
        var point = new Vector2(share.X, 1 - share.Y) * PixelSize;
        var area = PictureArea;
        var former = Input.Pointer;
        Input.Pointer = (point - area.Min) / area.Size * Screen.Size;
        // Raylib does not tell where such a click was. Rather none than one on what the pointer has reached since.
        var isMisplaced = LeftButton.IsClickOver
            && Stopwatch.GetElapsedTime(_lastPointer).TotalSeconds > SlowFrameTime
            && Vector2.Distance(former, Input.Pointer) > MaxClickMovement;
        _lastPointer = Stopwatch.GetTimestamp();
        Input.IsPointerDown = LeftButton.IsDown && !isMisplaced;
        Input.Wheel = Raylib.GetMouseWheelMoveV();
    }

    private static void ReadKeys()
    {
        Input.Pressed.Clear();
        Input.Typed.Clear();
        Input.Held.Clear();
        Input.Released.Clear();
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
        {
            Input.Pressed.Add(new((Key)key));
            Input.Held.Add((Key)key);
        }
        for (var code = Raylib.GetCharPressed(); code != 0; code = Raylib.GetCharPressed())
            Input.Typed.Add(code);
        foreach (var key in Keys)
        {
            if (Raylib.IsKeyReleased((KeyboardKey)key))
                Input.Released.Add(key);
            // Control may be let go in the same frame in which A was pressed.
            if (Raylib.IsKeyDown((KeyboardKey)key) || Input.Released.Contains(key))
                Input.Held.Add(key);
            // Another key ends the repeats of a held one. So they come right behind its press, or first if it was pressed before this frame.
            if (Raylib.IsKeyPressedRepeat((KeyboardKey)key))
                Input.Pressed.Insert(Input.Pressed.LastIndexOf(new(key)) + 1, new(key, IsRepeat: true));
        }
        var isSwitched = Input.Pressed.Exists(static press => !press.IsRepeat && IsFullScreenKey(press.Key));
        Input.Pressed.RemoveAll(static press => IsFullScreenKey(press.Key));
        if (!isSwitched)
            return;
        ReadState();
        Display.FullScreen = !Display.FullScreen;
    }

    /// <summary>F11, or Alt and Enter.</summary>
    private static bool IsFullScreenKey(Key key) =>
        key == Key.F11 || (key == Key.Enter && (Input.Held.Contains(Key.LeftAlt) || Input.Held.Contains(Key.RightAlt)));
}
