using System.Numerics;
using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// Plays as a person does, who has eyes, a finger and a keyboard, and who waits for things to appear. Patience counts
/// on the loop's clock, where no frame is long, so that a busy machine only makes it slower.
/// </summary>
internal sealed class Visitor
{
    private const float Patience = 90f;
    private const float LongestFrame = 0.1f;

    /// <summary>How long a thing has to stand still before it counts as there, and a finger stays on it.</summary>
    private const float StillSeconds = 0.4f;
    private const float PressSeconds = 0.08f;

    private readonly HeadlessInput hands = new();

    public IInputSource Input => hands;

    public Task See(string name) => WaitFor(name, toTouch: false);

    public async Task Press(string name)
    {
        var place = await WaitFor(name, toTouch: true);
        hands.Touch(0, place.X, place.Y);
        await Rest(PressSeconds);
        hands.Lift(0);
        await Rest(PressSeconds);
    }

    public async Task Write(string name, string text)
    {
        await Press(name);
        hands.Type(text);
        await Rest(PressSeconds);
        hands.Press(Key.Enter);
        await Rest(PressSeconds);
        hands.Release(Key.Enter);
    }

    private static async Task<Vector2> WaitFor(string name, bool toTouch)
    {
        var (waited, still, last) = (0f, 0f, default(Vector2?));
        while (waited < Patience)
        {
            var place = Sight.Find(name, toTouch);
            still = place is not null && place == last ? still + Clock.UnscaledDelta : 0f;
            if (still > StillSeconds)
            {
                return place!.Value;
            }

            last = place;
            waited += MathF.Min(Clock.UnscaledDelta, LongestFrame);
            await Wait.NextFrame();
        }

        throw new StuckException($"\"{name}\" can't be {(toTouch ? "pressed" : "seen")}. The screen reads: {Sight.Read()}");
    }

    private static async Task Rest(float seconds)
    {
        for (var rested = 0f; rested < seconds; rested += Clock.UnscaledDelta)
        {
            await Wait.NextFrame();
        }
    }
}
