using FleetEngine;

namespace Orv;

/// <summary>Names of the engine layers that the samples use.</summary>
public static class LayerNames
{
    public const string UI = "UI";
    public const string UNIT = "Unit";
    public const string MAP = "Map";
    public const string DEFAULT = "Default";
    public const string HIDDEN = "Hidden";

    public static int GetLayerInt(string name) => Layers.Find(name);

    public static string GetLayerStr(int layer) => Layers.GetLayerName(layer);
}
