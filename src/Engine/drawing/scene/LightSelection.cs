using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Selects the lights that are passed to shaders, for each camera and layer: the strongest directional light, and the
/// point lights with the greatest effect at the camera's position.
/// </summary>
internal sealed class LightSelection(PropertyBlock globals)
{
    private const int MaximumPoints = 4;

    private readonly List<(Light Light, float Weight)> ranked = [];
    private int current;

    /// <summary>Sorts all lights by their importance for a camera position.</summary>
    public void Begin(Vector3 eye)
    {
        current = -1;
        ranked.Clear();
        foreach (var light in Light.All)
        {
            if (EngineObject.Exists(light) && light.Intensity > 0f)
            {
                ranked.Add((light, WeightOf(light, eye)));
            }
        }

        ranked.Sort(static (a, b) => b.Weight.CompareTo(a.Weight));
    }

    /// <summary>
    /// Returns the lights that affect a layer, as a bit mask. Layers with the same lights have the same value.
    /// </summary>
    public int SetOf(int layer)
    {
        var lights = 0;
        for (var i = 0; i < ranked.Count && i < 31; i++)
        {
            lights |= (ranked[i].Light.CullingMask >> layer & 1) << i;
        }

        return lights;
    }

    /// <summary>Passes the lights of a set, as returned by <see cref="SetOf"/>, to the shaders.</summary>
    public void Use(int set)
    {
        if (set == current)
        {
            return;
        }

        current = set;
        var hasSun = false;
        var points = 0;
        for (var i = 0; i < ranked.Count && i < 31; i++)
        {
            if ((set >> i & 1) == 0)
            {
                continue;
            }

            var light = ranked[i].Light;
            if (light.Kind == LightKind.Directional && !hasSun)
            {
                hasSun = true;
                globals.SetVector(StandardUniforms.SunDirection, new Vector4(-light.Transform.Forward, 0));
                globals.SetColor(StandardUniforms.SunColor, light.Color * light.Intensity);
            }
            else if (light.Kind == LightKind.Point && points < MaximumPoints)
            {
                var reach = 1f / MathF.Max(light.Range * light.Range, 1e-6f);
                globals.SetVector(StandardUniforms.PointPlaces[points], new Vector4(light.Transform.Position, reach));
                globals.SetColor(StandardUniforms.PointColors[points++], light.Color * light.Intensity);
            }
        }

        if (!hasSun)
        {
            globals.SetVector(StandardUniforms.SunColor, default);
        }

        for (; points < MaximumPoints; points++)
        {
            globals.SetVector(StandardUniforms.PointColors[points], default);
        }
    }

    private static float WeightOf(Light light, Vector3 eye) => light.Kind == LightKind.Directional
        ? light.Intensity * 1e6f
        : light.Intensity * light.Range / (1f + Vector3.Distance(light.Transform.Position, eye));
}
