using System.Numerics;
using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// Simulated player with touch and keyboard input, who waits for elements to appear. Timeouts count long frames as 0.1 s, so
/// that a busy machine doesn't cause failures.
/// </summary>
internal sealed class Visitor
{
    private const float Patience = 45f;
    private const float LongestFrame = 0.1f;

    /// <summary>Seconds that an element must not move before it counts as visible.</summary>
    private const float StillSeconds = 0.2f;
    private const float PressSeconds = 0.08f;
    private const float HoldSeconds = 0.25f;
    private const float SlideSeconds = 0.4f;

    private readonly HeadlessInput hands = new();
    private Vector2 finger;

    public IInputSource Input => hands;

    public Task See(string name) => WaitFor(name, toTouch: false);

    public async Task Press(string name) => await Tap(await WaitFor(name, toTouch: true));

    public async Task Write(string name, string text)
    {
        await Press(name);
        hands.TypeText(text);
        await Rest(PressSeconds);
        hands.Press(Key.Enter);
        await Rest(PressSeconds);
        hands.Release(Key.Enter);
    }

    public async Task Tap(Vector2 place)
    {
        Point(place);
        await Rest(PressSeconds);
        await Lift();
    }

    /// <summary>Puts the finger down and keeps it there.</summary>
    public async Task Hold(Vector2 place)
    {
        Point(place);
        await Rest(HoldSeconds);
    }

    /// <summary>Moves the finger while it is down.</summary>
    public async Task Slide(Vector2 to)
    {
        var from = finger;
        for (var moved = 0f; moved < SlideSeconds; moved += MathF.Min(Clock.UnscaledDelta, LongestFrame))
        {
            Point(Vector2.Lerp(from, to, moved / SlideSeconds));
            await Wait.NextFrame();
        }

        Point(to);
        await Rest(PressSeconds);
    }

    /// <summary>Moves two fingers apart, from the middle of the screen to this distance in pixels.</summary>
    public async Task Spread(float reach)
    {
        var middle = new Vector2(App.ScreenWidth, App.ScreenHeight) / 2f;
        for (var share = 0.3f; share < 1f; share += MathF.Min(Clock.UnscaledDelta, LongestFrame) / SlideSeconds)
        {
            hands.Touch(0, middle.X - reach * share, middle.Y);
            hands.Touch(1, middle.X + reach * share, middle.Y);
            await Wait.NextFrame();
        }

        hands.Lift(1);
        await Lift();
    }

    public async Task Lift()
    {
        hands.Lift(0);
        await Rest(PressSeconds);
    }

    /// <param name="what">Name of the expected thing, for the error message "Timeout while waiting for ...".</param>
    public static async Task Until(string what, Func<bool> isThere)
    {
        for (var waited = 0f; !isThere(); waited += MathF.Min(Clock.UnscaledDelta, LongestFrame))
        {
            if (waited > Patience)
            {
                throw new StuckException($"Timeout while waiting for {what}. Text on the screen: {ScreenQuery.Read()}");
            }

            await Wait.NextFrame();
        }
    }

    public static async Task Rest(float seconds)
    {
        for (var rested = 0f; rested < seconds; rested += Clock.UnscaledDelta)
        {
            await Wait.NextFrame();
        }
    }

    private static async Task<Vector2> WaitFor(string name, bool toTouch)
    {
        var (still, last) = (0f, default(Vector2?));
        await Until($"\"{name}\" to be {(toTouch ? "pressed" : "seen")}", () =>
        {
            var place = ScreenQuery.Find(name, toTouch);
            still = place is not null && place == last ? still + Clock.UnscaledDelta : 0f;
            last = place;
            return still > StillSeconds;
        });
        return last!.Value;
    }

    private void Point(Vector2 place)
    {
        finger = place;
        hands.Touch(0, place.X, place.Y);
    }
}
