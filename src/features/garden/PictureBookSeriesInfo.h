#pragma once

#include <string>

#include "engine/base/Action.h"
#include "engine/base/Color.h"
#include "engine/base/Map.h"
#include "engine/scene/Routine.h"

class Image;
class PictureBookItem;
struct PictureBookBranch;
struct SecretFlowerGrowth;

// A chapter of the picture book: a row for each age of the flower, a cell for each form, and stems that show
// what grows into what. Each new form and the full chapter bring a reward.
class PictureBookSeriesInfo : public Component {
public:
    Handle<PictureBookItem> pictureBookItemTemplate;
    Handle<Image> lineTemplate, arrowTemplate;
    List<Color> arrowColors;
    Handle<Object> tree;  // holds all that is drawn for a series

    void Setup(int seriesId);
    void ReceiveSeriesCompleteReward(int seriesId, const Action<>& afterReceive);

private:
    void AddRow(int seriesId, int grade);
    void SetUpCell(const Handle<PictureBookItem>& cell, int secretFlowerId);
    void DrawBranches(int seriesId, int grade);
    void DrawBranch(const PictureBookBranch& branch, float middle);
    Routine ReceiveReward(Handle<PictureBookItem> cell);
    Routine ReceiveSeriesReward(int seriesId, Action<> afterReceive);
    void ShowReceived(const std::string& titleKey, const std::string& message, int count);
    Map<int, Handle<PictureBookItem>> items;  // by the id of their SecretFlowerGrowth
};
