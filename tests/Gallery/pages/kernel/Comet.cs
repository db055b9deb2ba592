using System.Numerics;
using Orv;

namespace FleetClient.Gallery.Pages;

/// <summary>An entity that flies in a figure of eight and moves once per logic step.</summary>
public sealed class Comet : Entity, IAwake<float>, IFixedUpdate
{
    private const float StepsPerLoop = 240f;

    /// <summary>Progress along the path, in logic steps.</summary>
    public float Steps { get; set; }

    /// <summary>-1 to 1 on both axes.</summary>
    public Vector2 Position
    {
        get
        {
            var angle = Steps / StepsPerLoop * MathF.Tau;
            return new Vector2(MathF.Sin(angle), MathF.Sin(angle * 2f) * 0.8f);
        }
    }
}

public sealed class CometAwakeSystem : AwakeSystem<Comet, float>
{
    protected override void Awake(Comet self, float startSteps) => self.Steps = startSteps;
}

public sealed class CometFixedUpdateSystem : FixedUpdateSystem<Comet>
{
    protected override void FixedUpdate(Comet self)
    {
        self.Steps++;
        self.Parent!.AddChild<Spark, Vector2>(self.Position, isFromPool: true);
    }
}
