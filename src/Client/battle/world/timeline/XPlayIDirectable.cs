namespace Orv;

/// <summary>What a director plays between two of its frames.</summary>
public interface XPlayIDirectable
{
    XPlayDirectableData? DirectableData { get; set; }

    uint StartFrame { get; set; }

    uint EndFrame { get; set; }

    /// <summary>Who casts the skill.</summary>
    Unit? Owner { get; set; }

    /// <returns>Whether it is to be played at all.</returns>
    bool Initialize(uint currentFrame, XPlayDirectableData data, Unit? owner);

    void Enter(uint currentFrame);

    void Update(uint currentFrame, uint previousFrame);

    void Exit();
}
