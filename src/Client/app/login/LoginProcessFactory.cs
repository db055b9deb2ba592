namespace FleetClient;

public static class LoginProcessFactory
{
    /// <summary>Creates a login process. Returns null and logs an error if the type is unknown.</summary>
    public static BaseLoginProcess2? GetLoginProcess(LoginProcessTypeEnum type)
    {
        if (type == LoginProcessTypeEnum.Normal)
        {
            return new NormalLoginProcess();
        }

        Logger.LogErrorUnlimited($"Login Factory : can not find data : loginProcessType({type})");
        return null;
    }
}
