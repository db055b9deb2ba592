using FleetEngine;

namespace FleetClient;

/// <summary>Frame flags for work that doesn't need to run every frame.</summary>
public sealed class FrameOptimizeManager : BaseManager<FrameOptimizeManager>
{
    /// <summary>True on every second frame. The flags below work the same way.</summary>
    public bool m_is2Frame { get; private set; }

    public bool m_is4Frame { get; private set; }

    public bool m_is8Frame { get; private set; }

    public bool m_is16Frame { get; private set; }

    public void Init() => m_isInit = true;

    public override void Update() => SetFlags(Clock.Frame);

    public override void Destroy()
    {
        m_isInit = false;
        SetFlags(frame: 1);
    }

    private void SetFlags(int frame)
    {
        (m_is2Frame, m_is4Frame) = (frame % 2 == 0, frame % 4 == 0);
        (m_is8Frame, m_is16Frame) = (frame % 8 == 0, frame % 16 == 0);
    }
}
