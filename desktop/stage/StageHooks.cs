namespace larkmoor.desktop;

/// <summary>
/// What a stage script can ask of whatever plays in the window. As it stands it suits a scene without a farm.
/// Places are pixels from the window's upper left corner.
/// </summary>
public class StageHooks
{
    /// <summary>The interface on show, none while the program is still starting.</summary>
    public virtual Canvas? Canvas => null;

    /// <summary>The player's farm stands and can be played on.</summary>
    public bool HasFarm => FarmLacks == null;

    /// <summary>What is still missing before the player can do something on the map.</summary>
    public virtual string? FarmLacks => "a program that is still loading";

    /// <summary>No animation runs, no command waits, no picture is still on its way.</summary>
    public virtual bool IsIdle => true;

    /// <summary>The server has answered whatever was sent.</summary>
    public virtual bool IsAnswered => true;

    public virtual bool IsWindowOpen(string name) => false;

    /// <param name="name">The window's.</param>
    /// <param name="item">What it is to show, for those that can show one thing of many.</param>
    /// <returns>False when there is no window of that name.</returns>
    public virtual bool OpenWindow(string name, string? item) => false;

    /// <summary>What is outside of the program speaks up by itself. False when nobody listens.</summary>
    /// <param name="value">As JSON.</param>
    public virtual bool TellNews(string name, string value) => false;

    /// <summary>Takes the farm to another network. False when there is none of that name.</summary>
    public virtual bool ChangeLogin(string network) => false;

    /// <summary>Whoever visits somebody sets out for where he lives himself.</summary>
    /// <returns>Where he still is, or none.</returns>
    public virtual string? ComeHome() => "no farm";

    /// <summary>Whether one of that name stands in the middle of the picture, give or take three tiles.</summary>
    public virtual bool IsInView(string name) => false;

    /// <summary>Whether the pointer is over something that stands on the map.</summary>
    public virtual bool IsOverObject => false;

    /// <summary>All that the player has and that doesn't come or go by itself, in words.</summary>
    public virtual string Holdings => "";

    /// <summary>Whether a press there would do nothing, since it came too soon after another one.</summary>
    public virtual bool IsEcho(Vector2 place) => false;

    /// <summary>The tile in the middle of the picture, in words.</summary>
    public virtual string Looks => "no farm";

    /// <summary>How many there are on the whole map.</summary>
    public virtual int CountObjects(string name) => 0;

    /// <summary>
    /// Moves the camera to the nearest thing on the map that goes by a name ("cow", "cow#17" or "tile 12 40"), and tells where to tap it.
    /// None while the camera still moves.
    /// </summary>
    public virtual Vector2? BringIntoView(string name) => null;

    /// <summary>
    /// The way of a finger over things like the one in the middle of the view that brushes no other of them; shorter than asked for
    /// when it gets stuck.
    /// </summary>
    public virtual IReadOnlyList<Vector2> FindPath(string name, int count, Vector2 from) => [];

    /// <summary>Two equal tiles of the game of pairs that can be joined now, or that can't; none when nobody plays it.</summary>
    public virtual Vector2[]? FindPair(bool canBeJoined) => null;

    /// <summary>The bubble that a player would pop next who looks for figures; none when nobody plays.</summary>
    public virtual Vector2? FindBubble() => null;

    /// <summary>From now on every roll that the server doesn't repeat ends the same, from 0 to 1.</summary>
    public virtual void LoadDice(double roll) { }

    /// <summary>Moves the game's clock ahead.</summary>
    public virtual void MoveClock(TimeSpan time) { }
}
