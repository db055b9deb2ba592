/*
 * Collects raw button presses from the X server through the XInput extension, so that clicks and
 * wheel turns between two polls aren't lost. TryOpen connects and subscribes, and the constructor
 * is private, so an instance has a working connection. ConsumePress and ConsumeWheel both empty
 * the same event queue through ReadEvents, which stores presses and wheel turns in separate
 * fields. Each method then takes and resets only its own field, so they can be called in any
 * order.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>
/// Detects button presses on Linux, where the mouse wheel is reported as buttons 4 to 7. Uses its own connection to the X
/// server, independent of the window's events.
/// </summary>
internal sealed unsafe partial class X11MouseWatcher : IMouseWatcher
{
    private const int GenericEvent = 35;
    private const int AllMasterDevices = 1;
    private const int RawButtonPress = 15;
    private const int LeftButton = 1;

    private readonly nint display;
    private bool wasPressed;
    private Vector2 wheel;
    /// <summary>
    /// Set by the first wheel press and never reset. Until then, the window library's value is
    /// used.
    /// </summary>
    private bool hasWheelEvents;
    /// <summary>
    /// Kept between calls, because a call without a matching window event can't tell the direction.
    /// </summary>
    private bool isWheelReversed;

    private X11MouseWatcher(nint display) => this.display = display;

    /// <summary>Connects to the X server. Returns null if there is none or it is too old.</summary>
    public static X11MouseWatcher? TryOpen()
    {
        try
        {
            var display = XOpenDisplay(null);
            if (display == 0)
            {
                return null;
            }

            // Before version 2.1, raw events aren't sent while another window handles the click.
            int major = 2, minor = 2;
            // The order matters: the version may only be queried if the server has the extension.
            // A result other than 0 means that the requested version isn't supported.
            if (XQueryExtension(display, "XInputExtension", out _, out _, out _) == 0
                || XIQueryVersion(display, ref major, ref minor) != 0)
            {
                _ = XCloseDisplay(display);
                return null;
            }

            // The mask has one bit per event type. Type 15 is the highest bit of the second byte
            // on little-endian processors, so two bytes are enough.
            ushort bits = 1 << RawButtonPress;
            var mask = new EventMask { Device = AllMasterDevices, Length = sizeof(ushort), Bits = (byte*)&bits };
            // Raw events are only sent to the root window, not to the game's window.
            _ = XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
            // Xlib buffers requests, so without this the subscription could reach the server late
            // and miss the first clicks.
            _ = XFlush(display);
            return new X11MouseWatcher(display);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // The system has no X11 libraries, so the caller can choose another watcher.
            return null;
        }
    }

    public bool ConsumePress()
    {
        ReadEvents();
        (var result, wasPressed) = (wasPressed, false);
        return result;
    }

    public Vector2 ConsumeWheel(Vector2 lastEvent)
    {
        ReadEvents();
        (var result, wheel) = (wheel, default);
        // Raw events arrive even if the mouse is over another window. What was collected there is
        // already reset above, so it doesn't show up as a jump when the cursor returns.
        if (!hasWheelEvents || !Raylib.IsCursorOnScreen())
        {
            return lastEvent;
        }

        // The user's button map can reverse the wheel. It applies to the window's events, but not to these.
        var match = Vector2.Dot(result, lastEvent);
        // Opposite directions give a negative product. With (0, 2) collected and (0, -1) from the
        // window, it is -2, so (0, -2) is returned. A product of 0 says nothing, so the last
        // finding stays.
        isWheelReversed = match == 0f ? isWheelReversed : match < 0f;
        return isWheelReversed ? -result : result;
    }

    private void ReadEvents()
    {
        // XNextEvent blocks on an empty queue, so it is only called while events are pending.
        while (XPending(display) > 0)
        {
            Event nextEvent;
            _ = XNextEvent(display, &nextEvent);
            // The details of a generic event have to be fetched separately. If that succeeds, they
            // must be freed below, whatever their kind.
            if (nextEvent.Type == GenericEvent && XGetEventData(display, &nextEvent) != 0)
            {
                if (nextEvent.Kind == RawButtonPress)
                {
                    AddButtonPress(nextEvent.Data->Button);
                }

                XFreeEventData(display, &nextEvent);
            }
        }
    }

    private void AddButtonPress(int button)
    {
        // Several presses between two calls count as one.
        wasPressed |= button == LeftButton;
        // X reports each wheel notch as one press, so a quick turn adds up.
        var notches = button switch
        {
            4 => Vector2.UnitY,
            5 => -Vector2.UnitY,
            6 => Vector2.UnitX,
            7 => -Vector2.UnitX,
            _ => default,
        };
        wheel += notches;
        hasWheelEvents |= notches != default;
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(
        nint display, string name, out int opcode, out int firstEvent, out int firstError);

    [LibraryImport("libX11.so.6")]
    private static partial nuint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint display, Event* next);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint display, Event* cookie);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint display, Event* cookie);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint display, nuint window, EventMask* masks, int count);

    [StructLayout(LayoutKind.Sequential)]
    private struct EventMask
    {
        public int Device;
        public int Length;
        public byte* Bits;
    }

    /// <summary>An event as written by libX11. Has the size of the largest event type, so that every event fits.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    private struct Event
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension;
        public int Kind;
        public uint Cookie;
        /// <summary>
        /// Only valid between XGetEventData and XFreeEventData.
        /// </summary>
        public RawEvent* Data;
    }

    /// <summary>
    /// The beginning of a raw event. Order and types of the fields must match the native struct,
    /// because Button is read through a pointer to the library's memory.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct RawEvent
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension;
        public int Kind;
        public nuint Time;
        public int Device;
        public int Source;
        public int Button;
    }
}
