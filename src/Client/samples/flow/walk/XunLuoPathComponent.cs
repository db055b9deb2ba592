using System.Numerics;

namespace Orv;

/// <summary>Patrol path of a unit and the index of its next point.</summary>
public sealed class XunLuoPathComponent : Entity, IAwake
{
    public Vector3[] path { get; set; } = [new(0, 0, 0), new(20, 0, 0), new(20, 0, 20), new(0, 0, 20)];

    public int Index { get; set; }
}

public static class XunLuoPathComponentSystem
{
    public static Vector3 GetCurrent(this XunLuoPathComponent self) => self.path[self.Index];

    public static void MoveNext(this XunLuoPathComponent self) => self.Index = (self.Index + 1) % self.path.Length;
}
