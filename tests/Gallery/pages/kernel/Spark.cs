using System.Numerics;
using Orv;

namespace FleetClient.Gallery.Pages;

/// <summary>Marks the position of a logic step. Removed after two seconds of logic time.</summary>
public sealed class Spark : Entity, IAwake<Vector2>
{
    public const int LifeMs = 1980;

    public Vector2 Position { get; set; }

    /// <summary>Logic step in which the spark was created.</summary>
    public uint CreatedStep { get; set; }
}

public sealed class SparkAwakeSystem : AwakeSystem<Spark, Vector2>
{
    protected override void Awake(Spark self, Vector2 position)
    {
        self.Position = position;
        self.CreatedStep = Game.Scene.GetComponent<StateFrameComponent>()!.CurrentFrame;
        DisposeLater(self).Coroutine();
    }

    private static async OrvTask DisposeLater(Spark self)
    {
        await StateFrameTimerComponent.Instance!.WaitAsync(Spark.LifeMs);
        self.Dispose();
    }
}
