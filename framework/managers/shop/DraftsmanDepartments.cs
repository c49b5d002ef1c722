namespace engine.core.managers.shop;

/// <summary>The shelves of what can be found out.</summary>
public static class DraftsmanDepartments
{
    public const string
        DRAFTSMAN_DECOR_TAB = "draftsman_decor_tab", DRAFTSMAN_RECIPE_TAB = "draftsman_recipe_tab",
        DRAFTSMAN_RESOURCES_TAB = "draftsman_resources_tab", DRAFTSMAN_ANIMALS_TAB = "draftsman_animals_tab";
}
