namespace engine.core.ui.controls.parts;

/// <summary>A place for a picture, as large as its element. What is shown already isn't loaded again.</summary>
public class PictureSlot(IZephObject view) : ElementControl(view)
{
    private ImageItem? _image;
    private bool _grey;
    private string? _replaced;

    /// <summary>What stands in it.</summary>
    public ImageItem? image => _image;

    /// <summary>For what the player hasn't got.</summary>
    public bool grey
    {
        get => _grey;
        set
        {
            _grey = value;
            dress();
        }
    }

    /// <summary>The address of what shows when a picture can't be had.</summary>
    public string? substitute { get; set; }

    public void show(ItemMeta? item) => show(GameItemIconBaseDataEntity.pictureOf(item));

    /// <summary>Somebody whose photo can't be had looks like those who have none.</summary>
    public void showFace(GameUser? user)
    {
        substitute = ResourcePaths.getUsersUrl(SocialProfile.DEFAULT_AVATAR_PHOTO_NAME);
        show(user?.profile.photoUrl);
    }

    /// <param name="url">None empties the place.</param>
    public void show(string? url)
    {
        if (url != null && url == _replaced)
            return; // its substitute stands there
        _replaced = null;
        load(url);
    }

    private void load(string? url)
    {
        ImageItem.show(ref _image, url, view.width, view.height, view, _ => replace(url!));
        dress();
    }

    private void replace(string failed)
    {
        if (substitute is null || substitute == failed || _image?.url != failed)
            return;
        _replaced = failed;
        load(substitute);
    }

    private void dress()
    {
        if (_grey)
            _image?.applyGreyFilter();
        else
            _image?.deleteGreyFilter();
    }
}
