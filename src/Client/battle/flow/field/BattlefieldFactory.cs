using FleetEngine;

namespace FleetClient;

/// <summary>Makes the objects of the field from their templates, and tells its size.</summary>
internal static class BattlefieldFactory
{
    /// <summary>None without the template, which the log tells.</summary>
    public static Transform? Make(string template, Transform parent)
    {
        var part = BattleResManager.Instance.GetResGOInstanceByRN(template, ResPathTypeEnum.BattleMisc);
        if (part is null)
        {
            Logger.LogErrorUnlimited($"Battle Misc : can not find template : {template}");
            return null;
        }

        part.Active = true;
        part.Transform.SetParentAndReset(parent);
        return part.Transform;
    }

    /// <summary>Along the x axis and the z axis; 0 without records.</summary>
    public static (int Length, int Width) Size =>
        BattleRDataManager.Instance.m_battleRData is { } battle ? (battle.m_length, battle.m_width) : (0, 0);
}
