using System.Numerics;

namespace FleetClient;

/// <summary>Deployment area of a side.</summary>
public sealed class EmbattleData(Vector3 pos, Vector3 dir)
{
    /// <summary>Length before the battlefield's scale is applied.</summary>
    public const int UnscaledLength = 500;

    public Vector3 Pos { get; } = pos;

    public Vector3 Dir { get; } = dir;

    public float Length { get; } = UnscaledLength * BattleDefine.BFSCParam;

    public float Width { get; } = 200 * BattleDefine.BFSCParam;
}
