using FleetEngine;

namespace FleetClient;

/// <summary>City lights on the night side of the home planet, in four levels.</summary>
[Scripted]
public sealed class HomeEarth : Component
{
    private static readonly PropertyId[] lightPropertyIds = ["_NightR", "_NightG", "_NightB", "_NightA"];

    [Authored]
    public MeshRenderer? m_meshRenderer;

    [Authored]
    public int m_earthLv;

    /// <summary>Switches on the city lights up to a level.</summary>
    /// <param name="level">Light level, 1 to 4. 0 applies the previous level again, for example after the material was
    /// replaced.</param>
    public void UpdateEarthLv(int level)
    {
        m_earthLv = level == 0 ? m_earthLv : level;
        var material = m_meshRenderer?.Material;
        for (var i = 0; i < lightPropertyIds.Length; i++)
        {
            material?.SetFloat(lightPropertyIds[i], m_earthLv > i ? 1f : 0f);
        }
    }
}
