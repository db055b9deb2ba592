using FleetEngine;

namespace FleetClient;

/// <summary>Lights on the night side of the home planet: more of them at each of four levels.</summary>
[Scripted]
public sealed class HomeEarth : Component
{
    private static readonly PropertyId[] lights = ["_NightR", "_NightG", "_NightB", "_NightA"];

    [Authored]
    public MeshRenderer? m_meshRenderer;

    [Authored]
    public int m_earthLv;

    /// <param name="lv">0 shows the level of the last call again, for a material that came later.</param>
    public void UpdateEarthLv(int lv)
    {
        m_earthLv = lv == 0 ? m_earthLv : lv;
        var material = m_meshRenderer?.Material;
        for (var i = 0; i < lights.Length; i++)
        {
            material?.SetFloat(lights[i], m_earthLv > i ? 1f : 0f);
        }
    }
}
