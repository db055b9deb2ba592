namespace FleetClient;

public static class LoginProcessPanelFactory
{
    /// <summary>
    /// Creates the content for a type of login process. Returns null and logs an error if the type is unknown.
    /// </summary>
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
