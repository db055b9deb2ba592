/*
 * Turns the times of a timeline entry into absolute frames and passes the calls of XPlayTimePoint
 * on to a subclass. Initialize must run first, as it sets the owner, data and frames that the
 * later calls depend on.
 */
namespace Orv;

/// <summary>Base class of actions in a skill's timeline. Pooled.</summary>
public abstract class XPlayAction<TData> : XPlayIDirectable
    where TData : XPlayActionData
{
    public XPlayDirectableData? DirectableData { get; set; }

    public uint StartFrame { get; set; }

    public uint EndFrame { get; set; }

    public Unit? Owner { get; set; }

    /// <summary>Settings of the action. Null if the file contains data of another type.</summary>
    protected TData? BindingData => DirectableData as TData;

    public bool Initialize(uint currentFrame, XPlayDirectableData data, Unit? owner)
    {
        (Owner, DirectableData) = (owner, data);
        // Fractions round up: at frame 10, a start time of 50 ms is 1.5 frames and gives frame 12.
        StartFrame = currentFrame + XPlayTimeToFrameCaculator.CaculateFrameCountFromTimeLength(data.RelativelyStartTime);
        EndFrame = currentFrame + XPlayTimeToFrameCaculator.CaculateFrameCountFromTimeLength(data.RelativelyEndTime);
        return OnInitialize(currentFrame);
    }

    public void Enter(uint currentFrame)
    {
        // Without an owner or matching data OnEnter is skipped, but Update and Exit still arrive,
        // so overrides of those can't assume that OnEnter ran.
        if (Owner is { } owner && BindingData is { } data)
        {
            OnEnter(currentFrame, owner, data);
        }
    }

    public void Update(uint currentFrame, uint previousFrame) => OnUpdate(currentFrame, previousFrame);

    public void Exit() => OnExit();

    protected virtual bool OnInitialize(uint currentFrame) => true;

    protected abstract void OnEnter(uint currentFrame, Unit owner, TData data);

    protected virtual void OnUpdate(uint currentFrame, uint previousFrame)
    {
    }

    protected virtual void OnExit()
    {
    }
}
