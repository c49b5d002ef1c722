namespace larkmoor.gameobjects.objects;

/// <summary>The house of the park's dog. He is at home, as a rule.</summary>
public class FirClickerDog(int typeId) : BuildingBase(typeId)
{
    public override void executeSmartActionInner(ParametersCollection? parameters) => LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.FirDogWindow);
}
