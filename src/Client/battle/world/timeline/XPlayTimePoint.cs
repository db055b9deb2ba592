namespace Orv;

/// <summary>Starts and ends an action at its frames, each once.</summary>
public sealed class XPlayTimePoint
{
    public bool HasTrigger { get; private set; }

    public bool HasExit { get; private set; }

    public XPlayIDirectable? GetTarget { get; private set; }

    public void Init(XPlayIDirectable target) => (GetTarget, HasTrigger, HasExit) = (target, false, false);

    /// <summary>True if the action should have started but hasn't yet.</summary>
    internal bool IsDue(uint frame) => !HasTrigger && GetTarget?.StartFrame <= frame;

    public void Update(uint currentFrame, uint previousFrame)
    {
        if (GetTarget is not { } target || HasExit)
        {
            return;
        }

        if (!HasTrigger && currentFrame >= target.StartFrame)
        {
            HasTrigger = true;
            target.Enter(currentFrame);
        }

        if (!HasTrigger)
        {
            return;
        }

        if (currentFrame >= target.EndFrame)
        {
            HasExit = true;
            target.Exit();
        }
        else
        {
            target.Update(currentFrame, previousFrame);
        }
    }

    /// <summary>Returns the action and this object to their pools.</summary>
    public void Recycle()
    {
        if (GetTarget is { } target)
        {
            (target.Owner, target.DirectableData, GetTarget) = (null, null, null);
            MonoPool.Instance.Recycle(target);
        }

        (HasTrigger, HasExit) = (false, false);
        MonoPool.Instance.Recycle(this);
    }
}
