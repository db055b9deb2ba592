/*
 * Adapts the base timer to XTimerClass: the awake system passes the values to Begin, and the
 * destroy system calls End.
 */
namespace Orv;

/// <summary>A pending timer of <see cref="XTimerComponent"/>.</summary>
public sealed class XTimerAction : TimerAction, IAwake<XTimerClass, long, int, object?>
{
    /// <summary>
    /// Stores nothing itself but casts the inherited TimerClass, so both enums must keep the same
    /// numbers.
    /// </summary>
    public XTimerClass XTimerClass
    {
        get => (XTimerClass)TimerClass;
        set => TimerClass = (TimerClass)value;
    }
}

public sealed class XTimerActionAwakeSystem : AwakeSystem<XTimerAction, XTimerClass, long, int, object?>
{
    protected override void Awake(XTimerAction self, XTimerClass timerClass, long time, int type, object? args) =>
        self.Begin((TimerClass)timerClass, time, type, args);
}

public sealed class XTimerActionDestroySystem : DestroySystem<XTimerAction>
{
    protected override void Destroy(XTimerAction self) => self.End();
}
