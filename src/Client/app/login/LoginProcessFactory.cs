namespace FleetClient;

public static class LoginProcessFactory
{
    /// <summary>The way into the game of a kind; none, with a line in the log, for an unknown one.</summary>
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
