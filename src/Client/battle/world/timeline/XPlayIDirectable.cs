namespace Orv;

/// <summary>Action that <see cref="XPlayDirector"/> plays.</summary>
public interface XPlayIDirectable
{
    XPlayDirectableData? DirectableData { get; set; }

    uint StartFrame { get; set; }

    uint EndFrame { get; set; }

    /// <summary>Unit that casts the skill.</summary>
    Unit? Owner { get; set; }

    /// <summary>Prepares the action when its skill is cast.</summary>
    /// <returns>False to skip the action.</returns>
    bool Initialize(uint currentFrame, XPlayDirectableData data, Unit? owner);

    void Enter(uint currentFrame);

    void Update(uint currentFrame, uint previousFrame);

    void Exit();
}
