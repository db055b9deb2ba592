/*
 * Hands each tick of the repeated timer from StartMove to MoveForward, and logs exceptions instead
 * of letting them reach the caller.
 */
namespace Orv;

/// <summary>Updates moving units once per logic step.</summary>
[Timer(TimerType.MoveTimer)]
public sealed class MoveTimer : ATimer<MoveComponent>
{
    protected override void Run(MoveComponent? t)
    {
        try
        {
            t!.MoveForward(isCancelled: false);
        }
        catch (Exception exception)
        {
            Log.Error($"move timer error: {t?.Id}\n{exception}");
        }
    }
}
