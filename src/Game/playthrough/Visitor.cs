using System.Numerics;
using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// Simulated player with touch and keyboard input, who waits for elements to appear. Timeouts count long frames as 0.1 s, so
/// that a busy machine doesn't cause failures.
/// </summary>
internal sealed class Visitor
{
    private const float Timeout = 45f;
    private const float MaxFrameSeconds = 0.1f;

    /// <summary>Seconds that an element must not move before it counts as visible.</summary>
    private const float MinStillSeconds = 0.2f;
    private const float PressSeconds = 0.08f;
    private const float HoldSeconds = 0.25f;
    private const float SlideSeconds = 0.4f;

    private readonly HeadlessInput input = new();
    private Vector2 fingerPosition;

    public IInputSource Input => input;

    public Task WaitUntilVisible(string name) => WaitFor(name, mustBeTouchable: false);

    public async Task Press(string name) => await Tap(await WaitFor(name, mustBeTouchable: true));

    public async Task Write(string name, string text)
    {
        await Press(name);
        input.TypeText(text);
        await WaitSeconds(PressSeconds);
        input.Press(Key.Enter);
        await WaitSeconds(PressSeconds);
        input.Release(Key.Enter);
    }

    public async Task Tap(Vector2 position)
    {
        MovePointer(position);
        await WaitSeconds(PressSeconds);
        await LiftFinger();
    }

    /// <summary>Puts the finger down and keeps it there.</summary>
    public async Task PressAndHold(Vector2 position)
    {
        MovePointer(position);
        await WaitSeconds(HoldSeconds);
    }

    /// <summary>Moves the finger while it is down.</summary>
    public async Task MoveFinger(Vector2 target)
    {
        var from = fingerPosition;
        for (var elapsed = 0f; elapsed < SlideSeconds; elapsed += MathF.Min(Clock.UnscaledDelta, MaxFrameSeconds))
        {
            MovePointer(Vector2.Lerp(from, target, elapsed / SlideSeconds));
            await Wait.NextFrame();
        }

        MovePointer(target);
        await WaitSeconds(PressSeconds);
    }

    /// <summary>Moves two fingers apart, from the middle of the screen to this distance in pixels.</summary>
    public async Task SpreadFingers(float distance)
    {
        var center = new Vector2(App.ScreenWidth, App.ScreenHeight) / 2f;
        for (var fraction = 0.3f; fraction < 1f; fraction += MathF.Min(Clock.UnscaledDelta, MaxFrameSeconds) / SlideSeconds)
        {
            input.Touch(0, center.X - distance * fraction, center.Y);
            input.Touch(1, center.X + distance * fraction, center.Y);
            await Wait.NextFrame();
        }

        input.LiftFinger(1);
        await LiftFinger();
    }

    public async Task LiftFinger()
    {
        input.LiftFinger(0);
        await WaitSeconds(PressSeconds);
    }

    /// <param name="description">Name of the expected thing, for the error message "Timeout while waiting for ...".</param>
    public static async Task WaitUntil(string description, Func<bool> condition)
    {
        for (var elapsed = 0f; !condition(); elapsed += MathF.Min(Clock.UnscaledDelta, MaxFrameSeconds))
        {
            if (elapsed > Timeout)
            {
                throw new StuckException(
                    $"Timeout while waiting for {description}. Text on the screen: {ScreenQuery.ReadTexts()}");
            }

            await Wait.NextFrame();
        }
    }

    public static async Task WaitSeconds(float seconds)
    {
        for (var elapsed = 0f; elapsed < seconds; elapsed += Clock.UnscaledDelta)
        {
            await Wait.NextFrame();
        }
    }

    private static async Task<Vector2> WaitFor(string name, bool mustBeTouchable)
    {
        var (stillSeconds, lastPosition) = (0f, default(Vector2?));
        await WaitUntil($"\"{name}\" to be {(mustBeTouchable ? "pressed" : "seen")}", () =>
        {
            var position = ScreenQuery.Find(name, mustBeTouchable);
            stillSeconds = position is not null && position == lastPosition ? stillSeconds + Clock.UnscaledDelta : 0f;
            lastPosition = position;
            return stillSeconds > MinStillSeconds;
        });
        return lastPosition!.Value;
    }

    private void MovePointer(Vector2 position)
    {
        fingerPosition = position;
        input.Touch(0, position.X, position.Y);
    }
}
