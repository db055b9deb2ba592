namespace XPlay;

/// <summary>The file of a model: what can be hit and where it fires from.</summary>
public sealed class RoleData
{
    public int id;
    public string name = "";

    /// <summary>The effect behind its engines; none when empty.</summary>
    public string trailEffect = "";

    /// <summary>The parts of the hull, in their order.</summary>
    public List<CollisionData> shapes = [];

    public List<MouthInfo> mouths = [];

    /// <summary>The shield as a ball, then as a box.</summary>
    public List<CollisionData> shields = new(2);

    /// <summary>Gives a new role its two shields.</summary>
    public void Init() => shields.AddRange([new CollisionData(), new CollisionData()]);
}
