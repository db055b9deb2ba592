namespace FleetClient;

/// <summary>Debug text with a ship's hit points. Created only if the UI template contains it.</summary>
public sealed class SPTestInfoComp(Spaceship ownerSP, TextCus textSPTestInfo)
{
    private int shownHp = -1;

    public void Update()
    {
        var hp = ownerSP.GetCurHp(SPHpTypeEnum.StructureHp);
        if (hp != shownHp)
        {
            shownHp = hp;
            textSPTestInfo.Write($"当前血量({hp})");
        }
    }
}
