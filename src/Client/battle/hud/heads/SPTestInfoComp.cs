namespace FleetClient;

/// <summary>What is left of a ship's structure as a number, for templates that show it to developers.</summary>
public sealed class SPTestInfoComp(Spaceship ownerSP, TextCus textSPTestInfo)
{
    private int shown = -1;

    public void Update()
    {
        var hp = ownerSP.GetCurHp(SPHpTypeEnum.StructureHp);
        if (hp != shown)
        {
            shown = hp;
            textSPTestInfo.Write($"当前血量({hp})");
        }
    }
}
