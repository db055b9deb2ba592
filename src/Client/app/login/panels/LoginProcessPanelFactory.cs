namespace FleetClient;

public static class LoginProcessPanelFactory
{
    /// <summary>The view of a kind of way into the game; none, with a line in the log, for an unknown one.</summary>
    public static BaseLoginProcessPanel? GetLoginProcessPanel(LoginProcessTypeEnum type, UIReference rootUIRef)
    {
        if (type == LoginProcessTypeEnum.Normal)
        {
            return new NormalLoginProcessPanel(rootUIRef);
        }

        Logger.LogErrorUnlimited($"Login Factory : can not find data : loginProcessType({type})");
        return null;
    }
}
