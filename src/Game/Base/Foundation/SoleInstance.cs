namespace Game;

static class SoleInstance
{
    /// <summary>For a component that exists once. False: there is one already, and this one has been destroyed.</summary>
    public static bool BecomeInstance<T>(this T component, ref Ref<T> instance)
        where T : Component
    {
        if (instance.Exists)
        {
            component.Node.Destroy();
            return false;
        }
        instance = component;
        return true;
    }
}
