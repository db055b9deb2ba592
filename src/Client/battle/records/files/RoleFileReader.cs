using System.Text.Json;
using FleetEngine;
using XPlay;

namespace FleetClient;

internal static class RoleFileReader
{
    /// <summary>
    /// Reads the data of a model. If the file is missing or invalid, logs an error and returns a model without colliders and
    /// firing points.
    /// </summary>
    public static RoleData Read(string modelName)
    {
        var path = ResHelper.GetResPath(ResPathTypeEnum.RoleData, modelName);
        var roleAsset = vorpack.Asset.IsAssetExist(path) ? ResManager.Instance.LoadAsset(path, typeof(TextAsset)) : null;
        try
        {
            if (roleAsset?.asset is TextAsset textAsset && Orv.JsonHelper.FromJson<RoleData>(textAsset.Text) is { } role
                && IsWhole(role))
            {
                return role;
            }

            Logger.LogErrorUnlimited($"Role data : can not find data : modelRN({modelName})");
        }
        catch (JsonException error)
        {
            Logger.LogErrorUnlimited($"Role data : modelRN({modelName}) : {error.Message}");
        }
        finally
        {
            roleAsset?.Release();
        }

        return new RoleData();
    }

    /// <summary>True if all lists exist and contain no null.</summary>
    public static bool IsWhole(RoleData role) => IsWhole(role.shapes) && IsWhole(role.mouths) && IsWhole(role.shields);

    private static bool IsWhole<T>(List<T>? list)
        where T : class => list?.Contains(null!) == false;
}
