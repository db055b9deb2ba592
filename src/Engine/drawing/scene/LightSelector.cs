using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Selects the lights that are passed to shaders, for each camera and layer: the strongest directional light, and the
/// point lights with the greatest effect at the camera's position.
/// </summary>
internal sealed class LightSelector(PropertyBlock globals)
{
    private const int MaxPointLights = 4;

    private readonly List<(Light Light, float Weight)> rankedLights = [];
    private int currentLightMask;

    /// <summary>Sorts all lights by their importance for a camera position.</summary>
    public void RankLights(Vector3 cameraPosition)
    {
        currentLightMask = -1;
        rankedLights.Clear();
        foreach (var light in Light.All)
        {
            if (EngineObject.Exists(light) && light.Intensity > 0f)
            {
                rankedLights.Add((light, GetWeight(light, cameraPosition)));
            }
        }

        rankedLights.Sort(static (a, b) => b.Weight.CompareTo(a.Weight));
    }

    /// <summary>
    /// Returns the lights that affect a layer, as a bit mask. Layers with the same lights have the same value.
    /// </summary>
    public int GetLightMask(int layer)
    {
        var lightMask = 0;
        for (var i = 0; i < rankedLights.Count && i < 31; i++)
        {
            lightMask |= (rankedLights[i].Light.CullingMask >> layer & 1) << i;
        }

        return lightMask;
    }

    /// <summary>Passes the lights of a set, as returned by <see cref="GetLightMask"/>, to the shaders.</summary>
    public void ApplyLights(int lightMask)
    {
        if (lightMask == currentLightMask)
        {
            return;
        }

        currentLightMask = lightMask;
        var hasSun = false;
        var pointLightCount = 0;
        for (var i = 0; i < rankedLights.Count && i < 31; i++)
        {
            if ((lightMask >> i & 1) == 0)
            {
                continue;
            }

            var light = rankedLights[i].Light;
            if (light.Kind == LightKind.Directional && !hasSun)
            {
                hasSun = true;
                globals.SetVector(StandardUniforms.SunDirection, new Vector4(-light.Transform.Forward, 0));
                globals.SetColor(StandardUniforms.SunColor, light.Color * light.Intensity);
            }
            else if (light.Kind == LightKind.Point && pointLightCount < MaxPointLights)
            {
                var inverseSquaredRange = 1f / MathF.Max(light.Range * light.Range, 1e-6f);
                globals.SetVector(
                    StandardUniforms.PointLightPositions[pointLightCount],
                    new Vector4(light.Transform.Position, inverseSquaredRange));
                globals.SetColor(StandardUniforms.PointLightColors[pointLightCount++], light.Color * light.Intensity);
            }
        }

        if (!hasSun)
        {
            globals.SetVector(StandardUniforms.SunColor, default);
        }

        for (; pointLightCount < MaxPointLights; pointLightCount++)
        {
            globals.SetVector(StandardUniforms.PointLightColors[pointLightCount], default);
        }
    }

    private static float GetWeight(Light light, Vector3 cameraPosition) => light.Kind == LightKind.Directional
        ? light.Intensity * 1e6f
        : light.Intensity * light.Range / (1f + Vector3.Distance(light.Transform.Position, cameraPosition));
}
